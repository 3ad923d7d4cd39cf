namespace Custom;

/// <summary>A tip with its pictures, shown as a recipe card.</summary>
public sealed class TipCard : Part
{
    private const float MaxWidth = 470; // max width of all pictures together, in canvas units; if there are many, each one gets smaller
    private const float MaxPictureSize = 84;
    private const float SizeInStack = 0.56f;
    private const float HeightRatio = 1.1f; // height / width of a picture

    private readonly Label _text = new(size: 40, style: GameText.OnCream);
    private readonly Thing _pictures = new("Pictures", new Box(520, 100, y: 2), new Row(gap: 10));

    public TipCard(float x, float y) : base("TipCard", new Box(606, 434, x, y))
    {
        Add(new Image("tip_card"));
        Add(
            new Thing("Title", Box.Top(520, 60, y: 62), new Label("Wrenna's recipe", 44, GameText.OnRed)),
            _pictures,
            new Thing("Text", new Box(534, 130, y: -106), _text));
    }

    public void Show(Tip tip)
    {
        _pictures.Clear();
        var size = Math.Min(MaxPictureSize, MaxWidth / tip.Pictures.Length);
        foreach (var names in tip.Pictures) _pictures.Add(names.Split('/') is [_, _, ..] rows ? Stack(rows, size * SizeInStack) : Overlay(names, size));
        _text.Text = tip.Text;
    }

    private static Thing Stack(string[] rows, float size)
    {
        var stack = new Thing("Stack", new Box(size, rows.Length * size * HeightRatio), new Column(0));
        foreach (var names in rows) stack.Add(Overlay(names, size));
        return stack;
    }

    private static Thing Overlay(string names, float size)
    {
        var pictures = names.Split('+');
        var place = new Thing(pictures[0], new Box(size, size * HeightRatio));
        foreach (var picture in pictures) place.Add(new Thing(picture, Box.Fill(), new Image(picture) { Shape = ImageShape.Fitted }));
        return place;
    }
}
