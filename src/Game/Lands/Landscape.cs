namespace Custom;

/// <summary>The land behind the board. It fills the window, whatever its shape.</summary>
public sealed class Landscape : Part
{
    private const string Village = "bg_play_village"; // picture of the only land with a windmill
    private const string Wide = "_wide"; // suffix of pictures with more land on both sides
    private const float MillSpeed = 14; // degrees per second

    private static readonly Color Sky = Color.Parse("#D6F3FF"); // color of the sky near the horizon, by day

    private readonly Sprite _middle = new() { SortingLayer = "Background" };
    private readonly Sprite[] _sides = [new() { SortingLayer = "Background" }, new() { SortingLayer = "Background" }]; // mirrored, so that the edges match
    private readonly Thing _mill = new(
        "Mill", new Sprite(World.Current.Pictures["mill_sails"]) { SortingLayer = "Background", Tint = Color.White.WithAlpha(0.85f) })
    {
        Position = new(-1.9f, 3.28f), Scale = new(0.72f),
    };

    private readonly Clouds _clouds = new();
    private readonly DriftingParticles _drift = new("Background");

    private string _name;
    private Vector2 _screen; // size of the screen that the land fills
    private bool _isLoading; // the picture for this screen size is still loading

    public Landscape(string name = Village) : base("Landscape")
    {
        _name = name;
        Add(_middle);
        Add(new Thing("Left", _sides[0]), new Thing("Right", _sides[1]), _mill, _clouds.Thing, _drift.Thing);
    }

    /// <summary>Loads the picture in advance.</summary>
    public static void Preload(string name) => World.Current.Pictures.Preload(FittingScreen(name));

    /// <summary>Shows another land.</summary>
    public void Show(string name)
    {
        _name = name;
        Fill();
        _drift.Show(name);
    }

    protected override void OnEnabled()
    {
        Fill();
        _drift.Show(_name);
    }

    protected override void OnUpdate()
    {
        if (World.Screen != _screen || _isLoading) Fill();
        if (SceneryClock.IsTick(Clock) && SceneryClock.WasActive(World)) _mill.Angle -= MillSpeed * SceneryClock.Seconds;
    }

    private void Fill()
    {
        _mill.Active = _name.StartsWith(Village, StringComparison.Ordinal);
        var screen = _screen = World.Screen;
        var fitting = FittingScreen(_name);
        _isLoading = World.Pictures.LoadInBackground && IsOfThisLand(_middle.Picture) && !World.Pictures.Preload(fitting);
        var picture = _isLoading ? _middle.Picture! : World.Pictures[fitting];
        var (width, height) = (picture.AreaInWorld.Width, picture.AreaInWorld.Height);
        _middle.Picture = picture;
        _clouds.Light = LightOf(picture);
        Thing.Scale = new(Math.Max(1, Math.Max(screen.Y / height, screen.X / (3 * width))));
        for (var i = 0; i < _sides.Length; i++)
        {
            _sides[i].Picture = screen.X > width ? picture : null;
            (_sides[i].Thing.Position, _sides[i].Thing.Scale) = (new(i == 0 ? -width : width, 0), new(-1, 1));
        }
    }

    /// <summary>Returns the color of the light on the clouds, which matches the land's sky.</summary>
    private static Color LightOf(Picture picture) =>
        picture.Recoloring?.Of(Sky) is { } sky ? new(Math.Min(1, sky.R / Sky.R), Math.Min(1, sky.G / Sky.G), Math.Min(1, sky.B / Sky.B)) : Color.White;

    private bool IsOfThisLand(Picture? picture) => picture is not null && (picture.Name == _name || picture.Name == _name + Wide);

    private static string FittingScreen(string name) =>
        World.Current.Screen.X > World.Current.Pictures[name].AreaInWorld.Width ? name + Wide : name;
}
