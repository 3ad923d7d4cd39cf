namespace Custom;

/// <summary>The clouds between two episodes, with the title of the upper one. Above the last episode, a building site announces new levels.</summary>
public sealed class EpisodeBorder : Part
{
    private const float Height = 360;

    private readonly Label _title = new("", 40, new("on ribbon", Color.White, Color.Parse("#0E5F58")));
    private readonly Thing _ribbon;
    private readonly Thing _site;

    public EpisodeBorder() : base("Border", Box.Bottom(Canvas.Width, Height), new SortGroup { Order = MapOrder.Border })
    {
        _ribbon = new("Ribbon", Box.TopLeft(288, 128, 326, 188), // at a height where no side button covers it
            new Image(SeasonalPictures.Of("ribbon_episode")) { TakesTouches = false })
        {
            new Thing("Title", Box.TopLeft(220, 84, 34, 12), _title),
        };
        _site = new("ComingSoon", Box.Bottom(560, 420, y: Height / 2 + 14), new Image("coming_soon") { TakesTouches = false })
        {
            new Thing("Text", Box.TopLeft(256, 84, 336 - 128, 238 - 42), new Label("New levels\nare being baked!", 34, GameText.OnCream)),
        };
        Add(new Image("land_border") { TakesTouches = false });
        foreach (var (place, name) in LandHalf.Sides) Add(LandHalf.Beside(place, Height, new("land_border_" + name) { TakesTouches = false }));
        Add(
            Cloud(x: -250, y: -72, seconds: 50),
            Cloud(x: 210, y: 96, seconds: 38),
            _ribbon,
            _site);
    }

    private static Thing Cloud(float x, float y, float seconds) => new("Cloud", new Box(220, 112, x, y), new Image("cloud_drift") { TakesTouches = false },
        new Idle((cloud, time) => cloud.Position = new(x + 70 * MathF.Sin(2 * MathF.PI * time / seconds), y)));

    /// <param name="next">The episode above the clouds; null above the last one.</param>
    /// <param name="seam">Height of the border above the lower edge of the episode below.</param>
    public void Show(ThemeDrawInfo? next, float seam)
    {
        Thing.Box!.Offset = new(0, seam);
        _title.Text = next is null ? "" : InTwoLines(next.DisplayName);
        _ribbon.Active = _title.Text.Length > 0;
        _site.Active = next is null;
    }

    /// <summary>Celebrates that the player has reached the next episode.</summary>
    public void Celebrate()
    {
        World.Sounds.Play("popup_gift");
        EffectHandler.CreateEffect("StarLands", _ribbon);
        _ribbon.PunchScale(new(0.25f), 0.7f, swings: 3);
    }

    private static string InTwoLines(string name) => name.LastIndexOf(' ') is > 0 and var gap ? $"{name[..gap]}\n{name[(gap + 1)..]}" : name;
}
