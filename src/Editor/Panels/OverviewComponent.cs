using Custom;

namespace Dovudaz.View;

/// <summary>Panel with the number, author, notes and folder of the level.</summary>
public sealed class OverviewComponent : GlobalSettingEditorUI
{
    public static readonly PanelKind Kind = new("Level", "btn_stage_orange", GlobalSettingIndex.NONE, (desk, _) => new OverviewComponent(desk));

    private const int MaxNotes = 3; // lines

    private readonly LevelFileManager _desk;
    private readonly List<string> _notes;
    private int? _next; // level that the designer has entered

    private OverviewComponent(LevelFileManager desk) : base(Kind, desk.Level)
    {
        _desk = desk;
        _notes = [.. (Level.Description ?? "").Split('\n')];
        Rebuild(AddRows);
    }

    private void AddRows()
    {
        AddRow(
            Cells.Number(() => _next ?? _desk.LevelIndex, level => _next = level, min: 1, entered: Go), Cells.Press("Go", Go),
            Cells.Caption("Author"), Cells.Text(() => Level.Author, author => Write(() => Level.Author = author)));
        for (var line = 0; line < Math.Min(_notes.Count, MaxNotes); line++) AddNote(line);
        AddRow(
            Cells.Caption("Folder"), new InputCell(() => _desk.SavePath, SetFolder) { WritesOnLeave = true }.Make(width: null),
            Cells.Press("sign_folder", "Opens the folder", _desk.OpenFolder));
    }

    private void AddNote(int line)
    {
        var label = Cells.Caption("Note");
        var text = Cells.Text(() => _notes[line], text => Write(() => SetNote(line, text)));
        if (line == _notes.Count - 1 && line < MaxNotes - 1) AddRow(label, text, Cells.Press("sign_add_row", "One more line", AddLine));
        else AddRow(label, text);
    }

    private void SetNote(int line, string text)
    {
        _notes[line] = text;
        Level.Description = string.Join('\n', _notes).TrimEnd('\n');
    }

    private void AddLine()
    {
        _notes.Add("");
        Rebuild(AddRows);
    }

    private void Go()
    {
        if (_next is { } level && level != _desk.LevelIndex) GoTo(level).Forget();
    }

    // Shows the number of the open level again if the designer stays there.
    private async Task GoTo(int level)
    {
        await _desk.OpenOrCreate(level);
        _next = null;
        Refresh();
    }

    private string? SetFolder(string path)
    {
        if (string.IsNullOrWhiteSpace(path)) return "Levels need a folder";
        try
        {
            _desk.SavePath = path;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            LevelFileQuestions.ShowMessage("This folder can't be read", error.Message);
        }

        return null;
    }
}
