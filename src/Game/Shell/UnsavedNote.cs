using Coppermere.Storage;

namespace Custom;

/// <summary>A note that is visible while the game can't be saved.</summary>
public sealed class UnsavedNote : Part
{
    private readonly Thing _note;
    private readonly Label _text = new("", 28, GameText.OnBoard);

    public UnsavedNote() : base("UnsavedNote", new Canvas { SortingLayer = "Front", Order = 20_000 })
    {
        _note = new("Note", Box.Bottom(700, 70, y: 4), new Image("label_dark") { TakesTouches = false })
        {
            new Thing("Text", Box.Fill(0, 4, 0, 0), _text),
        };
        _note.Active = false;
        Add(_note);
    }

    private static string Reason =>
        Preferences.Current.IsOpenElsewhere ? "The game is open twice. This window keeps no progress."
        : Preferences.Current.IsAccessDenied ? "Your progress can't be saved: no right to use its folder."
        : Preferences.Current.WasFileLocked ? "Your saved game is busy. It opens as soon as it can."
        : "Your progress can't be saved. Is the disk full?";

    protected override void OnUpdate()
    {
        _note.Active = Preferences.Current.CannotSave;
        if (_note.Active) _text.Text = Reason;
    }
}
