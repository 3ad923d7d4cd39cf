namespace Custom;

/// <summary>Half of an episode's land. Wide windows show more land on both sides.</summary>
internal sealed class LandHalf : Part
{
    /// <summary>Places and names of the pictures beside the middle one, enough for the widest screens.</summary>
    internal static readonly (int Place, string Name)[] Sides = [(-1, "left"), (1, "right"), (-2, "left"), (2, "right"), (-3, "left"), (3, "right")];

    private const float SideWidth = 780;

    private readonly Image _middle = new() { TakesTouches = false };
    private readonly LandLife _life = new();
    private readonly (Thing Thing, Image Image, string Side)[] _sides; // every second one is mirrored so that the edges match

    public LandHalf(float y) : base("Half", Box.Bottom(Canvas.Width, Land.HalfHeight, y: y))
    {
        Add(_middle);
        _sides = Array.ConvertAll(Sides, side => Side(side.Place, side.Name));
        foreach (var (thing, _, _) in _sides) Add(thing);
        Thing.Add(_life);
    }

    /// <param name="map">Name of the picture in the middle.</param>
    /// <param name="sides">Name of the land for the pictures at the sides.</param>
    public void Show(string map, string sides)
    {
        var pictures = World.Current.Pictures;
        (_middle.Picture, _middle.Tint) = (pictures[map], Color.White);
        _life.Show(map);
        foreach (var (_, image, side) in _sides) (image.Picture, image.Tint) = (pictures[Land.SideOf(sides, side)], Color.White);
    }

    /// <summary>Fills the land with one color until its pictures are loaded.</summary>
    public void Show(Color ground)
    {
        _life.Show("");
        foreach (var image in _sides.Select(side => side.Image).Append(_middle)) (image.Picture, image.Tint) = (World.Current.Pictures.Plain, ground);
    }

    /// <summary>Continues a picture of the map at its side, for wide windows.</summary>
    /// <param name="place">1 is next to the middle on its right, 2 next to 1, and so on. Negative numbers are on the left.</param>
    internal static Thing Beside(int place, float height, Image image)
    {
        var x = Math.Sign(place) * (Canvas.Width / 2 + (Math.Abs(place) - 0.5f) * SideWidth);
        return new("Side", new Box(SideWidth, height, x), image) { Scale = new(place % 2 == 0 ? -1 : 1, 1) };
    }

    private static (Thing, Image, string) Side(int place, string name)
    {
        var image = new Image { TakesTouches = false };
        return (Beside(place, Land.HalfHeight, image), image, name);
    }
}
