namespace Custom;

/// <summary>A card of the baker's recipe box.</summary>
public sealed class TipCard : Part
{
    private const float MostPictures = 470; // wide
    private const float LargestPicture = 84;

    private readonly Label _words = new(size: 40, style: GameText.OnCream);
    private readonly Thing _pictures = new("Pictures", new Box(520, 100, y: 2), new Row(gap: 10));

    public TipCard(float x, float y) : base("TipCard", new Box(606, 434, x, y))
    {
        Add(new Image("tip_card"));
        Add(
            new Thing("Title", Box.Top(520, 60, y: 62), new Label("Wrenna's recipe", 44, GameText.OnRed)),
            _pictures,
            new Thing("Words", new Box(534, 130, y: -106), _words));
    }

    public void Show(Tip tip)
    {
        foreach (var picture in _pictures.Children.ToArray()) picture.Destroy();
        var size = Math.Min(LargestPicture, MostPictures / tip.Pictures.Length);
        foreach (var names in tip.Pictures) _pictures.Add(Lay(names.Split('+'), size));
        _words.Text = tip.Words;
    }

    private static Thing Lay(string[] pictures, float size)
    {
        var place = new Thing(pictures[0], new Box(size, size * 1.1f));
        foreach (var picture in pictures) place.Add(new Thing(picture, Box.Fill(), new Image(picture) { Shape = ImageShape.Whole }));
        return place;
    }
}
