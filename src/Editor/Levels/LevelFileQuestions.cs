using Dovudaz.View;

namespace Custom;

/// <summary>Message boxes of the <see cref="LevelFileManager"/>.</summary>
internal static class LevelFileQuestions
{
    /// <returns>True: save. False: continue without saving. Null: the designer closed the question.</returns>
    public static Task<bool?> AskToSave() =>
        PopupUtility.ShowMessageBox("Not saved yet", "This level has changed. Save it first?", "Save", "Don't save");

    /// <param name="fault">Why the file can't be read; null if it can.</param>
    public static async Task<bool> AskToReplace(string? fault) => await PopupUtility.ShowMessageBox(
        fault is null ? "The file has changed" : "The file can't be read",
        fault is null ? "Another program has changed this level's file. Replace it with your version?" : $"{fault}\nReplace it with the level that you see?",
        "Replace it", "Keep the file") == true;

    /// <summary>Asks whether to continue with the draft, or with the file that has changed since.</summary>
    public static async Task<bool> AskForDraft() => await PopupUtility.ShowMessageBox(
        "This level has unsaved edits", "Its file has changed since then. Continue with your draft or with the file? The other version is kept until you save.",
        "My draft", "The file") == true;

    /// <param name="hasPreviousVersion">The version before the last save is still available.</param>
    /// <returns>True: a plain board. False: the previous version, or no change if there is none. Null: the designer closed the question.</returns>
    public static Task<bool?> AskForPlainBoard(bool hasPreviousVersion) => PopupUtility.ShowMessageBox(
        "Reset this level?",
        hasPreviousVersion ? "Use a plain board, or the version before the last save?" : "Everything on the board will be removed.",
        "Plain board", hasPreviousVersion ? "Previous version" : "Cancel");

    public static void ShowMessage(string title, string message) => PopupUtility.ShowMessageBox(title, message, "OK").Forget();
}
