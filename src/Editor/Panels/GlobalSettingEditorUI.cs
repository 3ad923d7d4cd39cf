using Custom;

namespace Dovudaz.View;

/// <summary>
/// A panel beside the board. Its constructor adds its rows; these show the level, and write at once what is changed in them.
/// </summary>
public abstract class GlobalSettingEditorUI : Part
{
    private const float HeadHeight = 34;
    private const float RowHeight = 32;
    private const float RowStep = 36;
    private const float Margin = 10;
    private const float Gap = 6; // between two controls

    private readonly Image _plate = new("edit_panel");
    private readonly Image _fold = new("sign_fold") { TakesTouches = false };
    private readonly Thing _content = new("Content", Box.Fill(0, 0, 0, HeadHeight));
    private readonly List<PanelCell> _cells = [];
    private float _bottom = 6; // of the last row, below the head

    /// <param name="kind">Tells its title and its sign.</param>
    /// <param name="inspector">Whose level it shows.</param>
    protected GlobalSettingEditorUI(PanelKind kind, EditInspector inspector) : base(kind.Title, new Box(Width, HeadHeight))
    {
        Inspector = inspector;
        Add(_plate);
        Add(new Thing("Head", Box.Top(Width, HeadHeight), new TouchArea(), new CustomButton(() => IsFolded = !IsFolded))
        {
            new Thing("Sign", Box.Left(26, 26, 6), new Image(kind.Sign) { TakesTouches = false, Shape = ImageShape.Whole }),
            new Thing("Title", Box.Fill(38, 0, 40, 0), new Label(kind.Title, 20, GameText.OnCream) { Align = Align.Left }),
            new Thing("Fold", Box.Right(24, 24, 6), _fold),
        });
        Add(_content);
    }

    /// <summary>Of all panels; those that are built from then on have it.</summary>
    public static float Width { get; internal set; } = 374;

    /// <summary>Only its head is seen.</summary>
    public bool IsFolded
    {
        get;
        set
        {
            field = value;
            _content.Active = !value;
            _plate.Picture = World.Current.Pictures[value ? "edit_panel_folded" : "edit_panel"];
            _fold.Picture = World.Current.Pictures[value ? "sign_unfold" : "sign_fold"];
            Fit();
        }
    }

    protected EditInspector Inspector { get; }

    protected EditGameController Level => Inspector.EditGameController;

    /// <summary>Shows anew what the level says.</summary>
    public virtual void Refresh()
    {
        foreach (var cell in _cells) cell.Refresh();
    }

    protected void AddRow(params IReadOnlyList<PanelCell> cells)
    {
        var known = cells.Sum(cell => cell.Width ?? 0) + (cells.Count - 1) * Gap;
        var spare = (Width - 2 * Margin - known) / Math.Max(1, cells.Count(cell => cell.Width is null));
        var x = Margin;
        foreach (var cell in cells)
        {
            var width = cell.Width ?? spare;
            _content.Add(cell.Make(Box.TopLeft(width, RowHeight, x, _bottom)));
            x += width + Gap;
            _cells.Add(cell);
            cell.Refresh();
        }

        _bottom += RowStep;
        Fit();
    }

    /// <summary>What a control has written is part of the level now, and not saved yet.</summary>
    protected void Write(Action change)
    {
        change();
        Inspector.Modified = true;
    }

    // It hangs on its upper edge.
    private void Fit() => Thing.Box!.Size = new(Width, IsFolded ? HeadHeight : HeadHeight + _bottom + 6);
}
