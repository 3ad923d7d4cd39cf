using Custom;

namespace Dovudaz.View;

/// <summary>
/// Panel next to the board. Derived classes add their rows in the constructor. The rows show the values of the level, and
/// write each change at once.
/// </summary>
public abstract class GlobalSettingEditorUI : Part
{
    private const float HeadHeight = 34;
    private const float RowHeight = 32;
    private const float RowStep = 36;
    private const float Margin = 10;
    private const float Gap = 6; // distance between two controls in a row
    private const float Top = 6; // distance from the panel's head to the first row
    private const float GroupRim = 5;

    private readonly Image _background = new("edit_panel");
    private readonly Image _foldIcon = new("sign_fold") { TakesTouches = false };
    private readonly Thing _head;
    private readonly Thing _content = new("Content", Box.Fill(0, 0, 0, HeadHeight));
    private readonly List<PanelCell> _cells = [];
    private PanelCell? _headCell;
    private float _bottom = Top; // distance from the panel's head to the end of the last row

    /// <param name="kind">Provides the title and the icon.</param>
    /// <param name="title">Replaces the title of the kind, if there can be several panels of it.</param>
    protected GlobalSettingEditorUI(PanelKind kind, EditInspector inspector, string? title = null) : base(title ?? kind.Title, new Box(Width, HeadHeight))
    {
        Inspector = inspector;
        Add(_background);
        Add(_head = new("Head", Box.Top(Width, HeadHeight), new TouchArea(), new CustomButton(Fold))
        {
            new Thing("Icon", Box.Left(26, 26, 6), new Image(kind.Icon) { TakesTouches = false, Shape = ImageShape.Fitted }),
            new Thing("Title", Box.Fill(38, 0, 40, 0), new Label(Thing.Name, 20, GameText.OnCream) { Align = Align.Left, Shrinks = true }),
            new Thing("Fold", Box.Right(24, 24, 6), _foldIcon),
        });
        Add(_content);
    }

    /// <summary>Width of all panels that are created from now on.</summary>
    public static float Width { get; internal set; } = 374;

    /// <summary>The panel is folded: only its head with the title is visible.</summary>
    public bool IsFolded
    {
        get;
        set
        {
            field = value;
            _content.Active = !value;
            _background.Picture = World.Current.Pictures[value ? "edit_panel_folded" : "edit_panel"];
            _foldIcon.Picture = World.Current.Pictures[value ? "sign_unfold" : "sign_fold"];
            Refresh();
            Fit();
        }
    }

    /// <summary>The level doesn't use this setting. The panel stays folded until the designer opens it.</summary>
    public virtual bool IsUnused => false;

    /// <summary>The designer has folded or unfolded the panel.</summary>
    public bool WasToggled { get; private set; }

    protected EditInspector Inspector { get; }

    protected EditGameController Level => Inspector.EditGameController;

    /// <summary>Shows the current values of the level.</summary>
    public virtual void Refresh()
    {
        _headCell?.Refresh();
        if (IsFolded) return;
        foreach (var cell in _cells) cell.Refresh();
    }

    protected void AddRow(params IReadOnlyList<PanelCell> cells)
    {
        var fixedWidth = cells.Sum(cell => cell.Width ?? 0) + (cells.Count - 1) * Gap;
        var remainingWidth = (Width - 2 * Margin - fixedWidth) / Math.Max(1, cells.Count(cell => cell.Width is null));
        var x = Margin;
        foreach (var cell in cells)
        {
            var width = cell.Width ?? remainingWidth;
            _content.Add(cell.Make(Box.TopLeft(width, RowHeight, x, _bottom)));
            x += width + Gap;
            _cells.Add(cell);
            cell.Refresh();
        }

        _bottom += RowStep;
        Fit();
    }

    /// <summary>Adds rows on a common background.</summary>
    protected void AddGroup(Action addRows)
    {
        var ground = new Thing("Group", Box.Top(Width - 2 * GroupRim, 0, y: _bottom), new Image("edit_inner") { TakesTouches = false });
        ground.Box!.Pivot = new(0.5f, 1);
        _content.Add(ground);
        var top = _bottom;
        _bottom += GroupRim;
        addRows();
        _bottom += GroupRim;
        ground.Box.Size = new(ground.Box.Size.X, _bottom - top);
        _bottom += GroupRim;
        Fit();
    }

    /// <summary>Adds a control to the head. There is room for only one.</summary>
    protected void AddToHead(PanelCell cell)
    {
        _headCell = cell;
        _head.Add(cell.Make(Box.Right(cell.Width ?? RowHeight, HeadHeight - 4, 36)));
        cell.Refresh();
    }

    /// <summary>Replaces all rows.</summary>
    protected void Rebuild(Action addRows)
    {
        _content.Clear();
        _cells.Clear();
        _bottom = Top;
        addRows();
        Thing.Parent?.ClipAtEdges(); // clips the new rows at the edges of the list
    }

    /// <summary>Changes the level and marks it as modified.</summary>
    protected void Write(Action change)
    {
        change();
        Inspector.Modified = true;
    }

    private void Fold()
    {
        WasToggled = true;
        IsFolded = !IsFolded;
    }

    // Adapts the panel's height to its rows. Its upper edge stays in its place.
    private void Fit() => Thing.Box!.Size = new(Width, IsFolded ? HeadHeight : HeadHeight + _bottom + 6);
}
