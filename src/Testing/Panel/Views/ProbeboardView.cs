/*
 * Gives the tabs a common width, common styles and helpers that create a control, place it and add
 * it to the tab. Nothing is arranged automatically: each tab passes fixed positions, with y
 * growing downwards, and tells the constructor its full height. Most helpers return the control,
 * so that the tab can read or change it later.
 */
namespace VelModule.Probeboard;

/// <summary>Base class of the tabs. All positions are relative to the upper left corner.</summary>
public abstract class ProbeboardView : Part
{
    protected const float Width = 628;
    protected const float RowHeight = 42;
    protected const float ButtonHeight = 48;

    internal static readonly TextStyle Quiet = new("quiet", Color.Parse("#8F7A62"));

    private static readonly Color Paper = Color.Parse("#FFFBF2"); // background color of the tester panel

    protected static readonly WidgetStyle Style = WidgetStyle.Compact with { LetterSize = 20, RowHeight = 38 };

    /// <summary>
    /// Tabs can derive from this class only within the same assembly.
    /// </summary>
    private protected ProbeboardView(string name, float height) : base(name, new Box(Width, height)) { }

    protected static Box At(float x, float y, float width, float height = RowHeight) => Box.TopLeft(width, height, x, y);

    protected Label Write(string text, float x, float y, float width, float size = 20, TextStyle? style = null)
    {
        var label = new Label(text, size, style ?? GameText.OnCream) { Align = Align.Left, Shrinks = true };
        Add(new Thing("Text", At(x, y, width), label));
        return label;
    }

    /// <summary>Adds a frame around controls that belong together.</summary>
    protected void AddFrame(float y, float height) => Add(new Thing("Ground", At(0, y, Width, height), new Image("edit_inner") { TakesTouches = false }));

    protected CustomButton AddButton(string text, float x, float y, float width, Action clicked, string picture = "edit_button")
    {
        var button = CompactButton.Make(text, At(x, y, width, ButtonHeight), clicked, picture);
        Add(button);
        // Make returns the whole object, while callers get the button component in it; the "!"
        // relies on Make having added one.
        return button.Find<CustomButton>()!;
    }

    protected TextField AddField(
        string text, float x, float y, float width, Func<char, bool>? allows = null,
        Action<string>? changed = null, Action? entered = null, bool isCentered = false)
    {
        // Left out callbacks become harmless defaults: each character is allowed and changes are
        // ignored. Entered may stay null.
        var field = new TextField(At(x, y, width), allows ?? (_ => true), changed ?? (_ => { }), Style) { Entered = entered, IsCentered = isCentered };
        Add(field.Thing);
        field.Text = text;
        return field;
    }

    /// <summary>Covers controls that are visible but disabled.</summary>
    protected void AddDisabledCover(float y, float height) =>
        Add(new Thing("Cover", At(0, y, Width, height), new SortGroup { Order = 1 })
        {
            new Thing("Paper", Box.Fill(-4), Image.Of(Paper.WithAlpha(0.5f)), new UIBlocker()),
        });

    /// <summary>Returns the folder of a document's tables, relative to the working directory if it lies inside.</summary>
    protected static string FolderOf(string document)
    {
        var folder = Path.Combine(ProbeboardManager.Instance.TablesFolder, document);
        var relative = Path.GetRelativePath(Directory.GetCurrentDirectory(), folder);
        // From the working directory /game, the folder /game/Tables/Solver becomes Tables/Solver.
        // For /data/Solver the relative path would start with "..", so the full path is returned.
        return relative.StartsWith("..", StringComparison.Ordinal) ? folder : relative;
    }

    /// <summary>Adds a drop-down list. It is scaled to the height of a row, because its picture has a fixed height.</summary>
    protected DropDown AddDropDown(float x, float y, float width, IReadOnlyList<string> options, int selectedIndex, Action<int> changed)
    {
        // The zoom is 42 / 32 = 1.3125. Width and letter size are divided by it, so that they have
        // the requested size again after scaling.
        const float height = 32, zoom = RowHeight / height;
        // Scaling works from the center, so the unscaled box is centered in the requested one. For
        // a width of 200 it is about 152 wide and starts about 24 further right and 5 lower.
        var dropDown = new DropDown(
            At(x + (width - width / zoom) / 2, y + (RowHeight - height) / 2, width / zoom, height), options,
            selectedIndex, changed, WidgetStyle.Compact with { LetterSize = Style.LetterSize / zoom });
        dropDown.Thing.Scale = new(zoom);
        Add(dropDown.Thing);
        return dropDown;
    }

    protected CheckBox AddCheck(string text, float x, float y, float width, bool isOn, Action<bool> changed)
    {
        // Declared before the constructor call, because the callback reads the box through this
        // variable. It has its value by the time the tester clicks.
        CheckBox? check = null;
        check = new(
            new("Label", Box.Right(width, RowHeight), new Label(text, 20, GameText.OnCream) { Align = Align.Left, Shrinks = true }),
            () => changed(check!.IsOn), Style)
        {
            IsOn = isOn,
        };
        Add(check.Thing);
        var size = check.Thing.Box!.Size;
        // Position counts from the center of the tab to the center of the box, with y upwards, so
        // the usual coordinates are converted. The width is known only after the box is built. In
        // a tab 500 high, y = 100 gives 250 - 100 - 21 = 129.
        check.Thing.Position = new(x + size.X / 2 - Width / 2, Thing.Box!.Size.Y / 2 - y - RowHeight / 2);
        return check;
    }
}
