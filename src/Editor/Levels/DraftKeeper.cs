using Dovudaz.View;
using VovUzorudid.Diagnostics;

namespace Custom;

/// <summary>
/// Keeps what isn't saved of the level on the desk. Each editor has a file of its own for it: where two have opened one level, neither
/// writes over the other's.
/// </summary>
internal sealed class DraftKeeper
{
    private readonly EditInspector _level;
    private string? _file; // where the draft lies that this editor has found or kept
    private bool _isOld; // the level has been edited since

    public DraftKeeper(EditInspector level)
    {
        _level = level;
        level.Changed += () => _isOld = level.Modified;
    }

    /// <summary>An older one, in whose place the designer goes on with the level's file. It stays until he has saved.</summary>
    public Draft? Other { get; private set; }

    /// <summary>Why nothing can be kept, in a few words; null if it can.</summary>
    public string? Fault { get; private set; }

    /// <summary>A level is opened, with the draft that lies beside it.</summary>
    /// <param name="found">Null if there is none.</param>
    /// <param name="isShown">The designer goes on with it, and not with the level's file.</param>
    public void Begin(Draft? found, bool isShown = false) =>
        (_file, Other, Fault) = (found?.File, isShown ? found?.Other : found, null);

    /// <summary>Keeps what has been edited, and once more when another editor has gone on with the draft and taken it away.</summary>
    public void Follow(LevelFolder folder, int level, Func<Draft> read)
    {
        if (_isOld || (_level.Modified && _file is not null && !File.Exists(_file))) Keep(folder, level, read());
    }

    /// <summary>Nobody wants it. The one that the designer hasn't decided on yet comes back.</summary>
    public void GiveUp(LevelFolder folder, int level)
    {
        if (Other is null) Drop();
        else Keep(folder, level, Other);
        _isOld = false;
    }

    /// <summary>The level's file holds all.</summary>
    public void Drop()
    {
        if (_file is not null) LevelFolder.DropDraft(_file);
        Begin(null);
    }

    private void Keep(LevelFolder folder, int level, Draft draft)
    {
        try
        {
            var own = folder.KeepDraft(level, draft);
            if (_file is not null && _file != own) LevelFolder.DropDraft(_file);
            (_file, _isOld, Fault) = (own, false, null);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (Fault is null) Debugger.Warning($"The edits of level {level} are only in memory: {error.Message}");
            Fault = error is IOException ? error.Message.Split(" : '")[0] : "No right to write there"; // the path is too long for the bar
        }
    }
}
