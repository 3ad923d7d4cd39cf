using Dovudaz.View;

namespace Custom;

/// <summary>Message boxes of the <see cref="LevelFileManager"/>.</summary>
internal static class LevelFileQuestions
{
    /// <returns>False: don't save. Null: the designer closed the question.</returns>
    public static Task<bool?> AskToSave() =>
        PopupUtility.ShowMessageBox("Not saved yet", "This level has changed. Save it first?", "Save", "Don't save");

    /// <param name="fault">Why the file can't be read; null if it can.</param>
    public static async Task<bool> AskToReplace(string? fault) => await PopupUtility.ShowMessageBox(
        fault is null ? "The file has changed" : "The file can't be read",
        fault is null ? "Another program has written into this level's file. Put yours in its place?" : $"{fault}\nPut the level that you see in its place?",
        "Replace it", "Keep the file") == true;

    /// <summary>Asks whether to continue with the draft, or with the file that has changed since.</summary>
    public static async Task<bool> AskForDraft() => await PopupUtility.ShowMessageBox(
        "You left this level unsaved", "Since then somebody has changed its file. Which one do you want to go on with? The other one stays until you save.",
        "My draft", "The file") == true;

    /// <param name="hasPreviousVersion">The version before the last save is still available.</param>
    /// <returns>True: a plain board. False: the previous version, or no change if there is none. Null: the designer closed the question.</returns>
    public static Task<bool?> AskForPlainBoard(bool hasPreviousVersion) => PopupUtility.ShowMessageBox(
        "Start this level anew?",
        hasPreviousVersion ? "With a plain board, or with the level as it was before you last saved it." : "All that lies on the board goes.",
        "Plain board", hasPreviousVersion ? "As it was" : "Keep it");

    public static void ShowMessage(string title, string message) => PopupUtility.ShowMessageBox(title, message, "OK").Forget();
}
