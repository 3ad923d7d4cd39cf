namespace VelModule.Probeboard;

/// <summary>What a tab shows. All places count from its upper left corner.</summary>
public abstract class ProbeboardView : Part
{
    protected const float Width = 628;
    protected const float RowHeight = 42;
    protected const float ButtonHeight = 48;

    internal static readonly TextStyle Quiet = new("quiet", Color.Parse("#8F7A62"));

    private static readonly Color Paper = Color.Parse("#FFFBF2"); // of the sheet

    protected static readonly WidgetStyle Style = WidgetStyle.Work with { LetterSize = 20, RowHeight = 38 };

    private protected ProbeboardView(string name, float height) : base(name, new Box(Width, height)) { }

    protected static Box At(float x, float y, float width, float height = RowHeight) => Box.TopLeft(width, height, x, y);

    protected Label Write(string text, float x, float y, float width, float size = 20, TextStyle? style = null)
    {
        var label = new Label(text, size, style ?? GameText.OnCream) { Align = Align.Left, Shrinks = true };
        Add(new Thing("Text", At(x, y, width), label));
        return label;
    }

    /// <summary>A field that holds together what belongs together.</summary>
    protected void AddGround(float y, float height) => Add(new Thing("Ground", At(0, y, Width, height), new Image("edit_inner") { TakesTouches = false }));

    protected CustomButton AddButton(string text, float x, float y, float width, Action clicked, string picture = "edit_button")
    {
        var button = WorkButton.Make(text, At(x, y, width, ButtonHeight), clicked, picture);
        Add(button);
        return button.Find<CustomButton>()!;
    }

    protected TextField AddField(
        string text, float x, float y, float width, Func<char, bool>? takes = null,
        Action<string>? changed = null, Action? entered = null, bool isCentered = false)
    {
        var field = new TextField(At(x, y, width), takes ?? (_ => true), changed ?? (_ => { }), Style) { Entered = entered, IsCentered = isCentered };
        Add(field.Thing);
        field.Text = text;
        return field;
    }

    /// <summary>What lies under it can be read, but not changed now.</summary>
    protected void AddVeil(float y, float height) =>
        Add(new Thing("Veil", At(0, y, Width, height), new SortGroup { Order = 1 })
        {
            new Thing("Paper", Box.Fill(-4), Image.Of(Paper.WithAlpha(0.5f)), new UIBlocker()),
        });

    /// <summary>Where the tables of a document lie, as short as it can be told from where the game was started.</summary>
    protected static string FolderOf(string document)
    {
        var folder = Path.Combine(ProbeboardManager.Instance.TablesFolder, document);
        var way = Path.GetRelativePath(Directory.GetCurrentDirectory(), folder);
        return way.StartsWith("..", StringComparison.Ordinal) ? folder : way;
    }

    /// <summary>Its picture has one height only: all of it grows.</summary>
    protected Choice AddChoice(float x, float y, float width, IReadOnlyList<string> options, int chosen, Action<int> changed)
    {
        const float height = 32, zoom = RowHeight / height;
        var choice = new Choice(
            At(x + (width - width / zoom) / 2, y + (RowHeight - height) / 2, width / zoom, height), options,
            chosen, changed, WidgetStyle.Work with { LetterSize = Style.LetterSize / zoom });
        choice.Thing.Scale = new(zoom);
        Add(choice.Thing);
        return choice;
    }

    protected CheckBox AddCheck(string words, float x, float y, float width, bool isOn, Action<bool> changed)
    {
        CheckBox? check = null;
        check = new(
            new("Words", Box.Right(width, RowHeight), new Label(words, 20, GameText.OnCream) { Align = Align.Left, Shrinks = true }),
            () => changed(check!.IsOn), Style)
        {
            IsOn = isOn,
        };
        Add(check.Thing);
        var size = check.Thing.Box!.Size;
        check.Thing.Position = new(x + size.X / 2 - Width / 2, Thing.Box!.Size.Y / 2 - y - RowHeight / 2);
        return check;
    }
}
