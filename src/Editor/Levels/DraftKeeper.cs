using Dovudaz.View;
using VovUzorudid.Diagnostics;

namespace Custom;

/// <summary>
/// Keeps the unsaved edits of the open level in a draft file. Each editor has its own file, so that two editors with the
/// same level don't overwrite each other's draft.
/// </summary>
internal sealed class DraftKeeper
{
    private readonly EditInspector _level;
    private string? _file; // path of the draft that this editor has found or written
    private bool _isOld; // the level has been edited since the draft was written

    public DraftKeeper(EditInspector level)
    {
        _level = level;
        level.Changed += () => _isOld = level.Modified;
    }

    /// <summary>Older draft that the designer rejected in favor of the level's file. It is kept until the level is saved.</summary>
    public Draft? RejectedDraft { get; private set; }

    /// <summary>Short reason why the draft can't be written; null if it can.</summary>
    public string? Fault { get; private set; }

    /// <summary>Called when a level is opened, with the draft next to its file.</summary>
    /// <param name="found">Null if there is none.</param>
    /// <param name="isShown">The designer continues with the draft instead of the level's file.</param>
    public void Begin(Draft? found, bool isShown = false) =>
        (_file, RejectedDraft, Fault) = (found?.File, isShown ? found?.Rejected : found, null);

    /// <summary>Writes the draft if the level has been edited, or if another editor has taken over the draft and deleted it.</summary>
    public void WriteIfNeeded(LevelFolder folder, int level, Func<Draft> createDraft)
    {
        if (_isOld || (_level.Modified && _file is not null && !File.Exists(_file))) Write(folder, level, createDraft());
    }

    /// <summary>Discards the edits, but keeps the rejected draft.</summary>
    public void Discard(LevelFolder folder, int level)
    {
        if (RejectedDraft is null) Delete();
        else Write(folder, level, RejectedDraft);
        _isOld = false;
    }

    /// <summary>Deletes the draft after the level was saved.</summary>
    public void Delete()
    {
        if (_file is not null) LevelFolder.DeleteDraft(_file);
        Begin(null);
    }

    private void Write(LevelFolder folder, int level, Draft draft)
    {
        try
        {
            var file = folder.WriteDraft(level, draft);
            if (_file is not null && _file != file) LevelFolder.DeleteDraft(_file);
            (_file, _isOld, Fault) = (file, false, null);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (Fault is null) Debugger.Warning($"The edits of level {level} are only in memory: {error.Message}");
            // removes the path from the message, because it is too long for the toolbar
            Fault = error is IOException ? error.Message.Split(" : '")[0] : "No permission to write there";
        }
    }
}
