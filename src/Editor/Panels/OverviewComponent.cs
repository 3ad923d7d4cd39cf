/*
 * Lets the designer edit the author, notes and folder of the open level, and go to another level
 * by its number. AddRows builds all rows from _notes and the delegates, and runs again through
 * Rebuild when a line is added. The entered number waits in _enteredLevel until Go is called.
 */
using Custom;

namespace Dovudaz.View;

/// <summary>Panel with the number, author, notes and folder of the level.</summary>
public sealed class OverviewComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Level", "btn_stage_orange", GlobalSettingIndex.NONE, (files, _) => new OverviewComponent(files));

    private const int MaxNotes = 3; // max number of lines for notes

    private readonly LevelFileManager _files;
    private readonly List<string> _notes;
    private int? _enteredLevel; // number of a level to open, as entered by the designer; null for the open level

    private OverviewComponent(LevelFileManager files) : base(Kind, files.Level)
    {
        _files = files;
        // Splitting an empty description still gives one empty string, so there is at least one
        // row for notes.
        _notes = [.. (Level.Description ?? "").Split('\n')];
        Rebuild(AddRows);
    }

    private void AddRows()
    {
        AddRow(
            Cells.Number(() => _enteredLevel ?? _files.LevelIndex, level => _enteredLevel = level, min: 1, entered: Go), Cells.Button("Go", Go),
            Cells.Caption("Author"), Cells.Text(() => Level.Author, author => Write(() => Level.Author = author)));
        for (var line = 0; line < Math.Min(_notes.Count, MaxNotes); line++) AddNote(line);
        AddRow(
            Cells.Caption("Folder"), new InputCell(() => _files.SavePath, SetFolder) { WritesOnLeave = true }.Make(width: null),
            Cells.Button("sign_folder", "Opens the folder", _files.OpenFolder));
    }

    private void AddNote(int line)
    {
        var label = Cells.Caption("Note");
        var text = Cells.Text(() => _notes[line], text => Write(() => SetNote(line, text)));
        // Only the last line has the button, and only below the limit: with two notes it is in the
        // second row, with three there is none.
        if (line == _notes.Count - 1 && line < MaxNotes - 1) AddRow(label, text, Cells.Button("sign_add_row", "Adds a line", AddLine));
        else AddRow(label, text);
    }

    private void SetNote(int line, string text)
    {
        _notes[line] = text;
        // Joins all lines, including those beyond the visible ones, so that they aren't lost.
        // Empty lines at the end aren't stored, but keep their rows here.
        Level.Description = string.Join('\n', _notes).TrimEnd('\n');
    }

    private void AddLine()
    {
        _notes.Add("");
        Rebuild(AddRows);
    }

    private void Go()
    {
        if (_enteredLevel is { } level && level != _files.LevelIndex) GoTo(level).Forget();
    }

    // Opens another level. If the designer cancels that, shows the number of the current one again.
    private async Task GoTo(int level)
    {
        await _files.OpenOrCreate(level);
        // With null, the field reads the number from _files again, whether or not another level
        // was opened.
        _enteredLevel = null;
        Refresh();
    }

    private string? SetFolder(string path)
    {
        // The path stays as it was, and the field shows it again when the designer leaves it.
        if (string.IsNullOrWhiteSpace(path)) return "Levels need a folder";
        try
        {
            _files.SavePath = path;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            LevelFileQuestions.ShowMessage("This folder can't be read", error.Message);
        }

        return null;
    }
}
