using Custom;

namespace VelModule.TWConsent;

/// <summary>Parts of popups in the player's language. Each part is as tall as its text.</summary>
internal static class TranslatedParts
{
    /// <summary>Width of all parts.</summary>
    public const float Width = 550;

    private const float Gap = 22; // space between two parts
    private const float Head = 92;
    private const float Foot = 44;
    private const float IconSize = 32;
    private const float Indent = 16; // space between an icon and its text
    private const float LineWidth = 510; // width of an icon and its text together
    private const float LinkMargin = 12; // space beside a link, for the round frame that shows the keyboard focus

    private static readonly TextStyle OnLink = new("link", Color.Parse("#1F6FC4"));

    /// <summary>Creates a panel with the parts one below the other.</summary>
    /// <param name="title">Translation key of the title.</param>
    /// <param name="parts">Parts from top to bottom. Each must have a box, which gives its size.</param>
    public static Thing Page(string title, params IReadOnlyList<Thing> parts)
    {
        var column = new Thing("Parts", Box.Fill(0, Foot, 0, Head), new Column(Gap));
        foreach (var part in parts) column.Add(part);
        var height = parts.Sum(part => part.Box!.Size.Y + Gap) - Gap;
        return new Panel(new(630, Head + height + Foot), column) { Title = Translations.Get(title) }.Thing;
    }

    /// <summary>A text with as many lines as it needs.</summary>
    /// <param name="text">Translation key of the text.</param>
    public static Thing Text(string text, float size = 34)
    {
        var thing = Text(text, size, Width, Align.Center);
        BalanceLines(thing.Box!, thing.Find<Label>()!);
        return thing;
    }

    /// <summary>A smaller text with an icon.</summary>
    public static Thing Line(string picture, string text)
    {
        var label = Text(text, 28, LineWidth - IconSize - Indent, Align.Left);
        return new(text, new Box(LineWidth, Math.Max(label.Box!.Size.Y, IconSize)))
        {
            new Thing("Icon", Box.Left(IconSize, IconSize), new Image(picture) { Shape = ImageShape.Fitted, TakesTouches = false }),
            label,
        };
    }

    /// <summary>A link to a page with more information.</summary>
    public static Thing Link(string text, Action clicked)
    {
        var label = new Label(Translations.Get(text), 28, OnLink);
        return new(text, new Box(label.Extent.X + 48 + 2 * LinkMargin, 40), new TouchArea(), new CustomButton(clicked))
        {
            new Thing("Icon", Box.Left(34, 40, x: LinkMargin), new Image("document") { Shape = ImageShape.Fitted, TakesTouches = false }),
            new Thing("Text", Box.Right(label.Extent.X, 40, x: LinkMargin), label)
            {
                new Thing("Line", Box.Bottom(label.Extent.X, 3), Image.Of(OnLink.Face)),
            },
        };
    }

    /// <summary>A text with a check box.</summary>
    public static CheckBox Check(string text, Action changed) => new(Text(text, 30, Width - CheckBox.IndentIn(), Align.Left), changed);

    public static Thing Buttons(TextButton left, TextButton right) => new("Buttons", new Box(Width, 100), new Row(gap: 18)) { left, right };

    public static TextButton Button(ButtonStyle style, string text, Action clicked) => new(style, Translations.Get(text), new(266, 100), clicked);

    // Makes the text narrower without adding lines, so that no single word is left on the last line.
    private static void BalanceLines(Box box, Label label)
    {
        var height = box.Size.Y;
        while (label.Extent.Y <= height && label.Extent.X <= box.Size.X) box.Size -= new Vector2(10, 0);
        box.Size += new Vector2(10, 0);
    }

    private static Thing Text(string text, float size, float width, Align align)
    {
        var label = new Label(Translations.Get(text), size, GameText.OnCream) { Align = align };
        var thing = new Thing(text, Box.Right(width, 0), label);
        thing.Box!.Size = new(width, label.Extent.Y);
        return thing;
    }
}
