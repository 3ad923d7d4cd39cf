using Coppermere.OldToolkit;

namespace Tarnwick.Promotion;

/// <summary>Banner ad at the bottom edge of the screen, if this edition of the game orders one from an ad network.</summary>
public sealed class Banner
{
    private const float UnitsPerPoint = 2; // canvas units for each point of an ad's size; the canvas is as wide as a phone of 360 points

    private static readonly string[] Characters = ["companion_hedgehog", "companion_bird"];

    private BannerStrip? _strip;
    private int _next;

    public Banner() =>
        Content = _ => new("Friend", Box.Fill(6), new Image(Characters[_next++ % Characters.Length]) { Shape = ImageShape.Fitted, TakesTouches = false });

    public static Banner Instance => GameLoop.Current.GetSingleton<Banner>();

    /// <summary>Creates the content of the banner. Shows one of the game's characters unless replaced with real ads.</summary>
    public Func<Order, Thing> Content { get; set; }

    public bool IsVisible => _strip is { Thing.IsDestroyed: false };

    /// <summary>Height of the banner in canvas units.</summary>
    public static float Height => UnitsPerPoint * Configuration.GetConfig().BannerSize switch
    {
        AdSize.MediumRectangle => 250,
        AdSize.IABBanner => 60,
        AdSize.Leaderboard => 90,
        _ => 50,
    };

    /// <summary>Height of the banner in pixels of the window.</summary>
    public static int HeightInPixel =>
        (int)MathF.Round(Height / Picture.PerWorldUnit / World.Current.Screen.Y * World.Current.GetSingleton<PlayerScreen>().PixelHeight);

    /// <summary>Shows the banner. Does nothing if the configuration doesn't order one, or if the player has ever paid.</summary>
    public void Show()
    {
        if (IsVisible || !AdManager.Running) return;
        if (Configuration.GetConfig().Orders.FirstOrDefault(order => order is { AdType: AdType.BANNER, IsPlaced: true }) is not { } order) return;
        _strip = new(Height, Content(order));
        World.Current.Scenes.Persistent.Root.Add(_strip);
    }

    public void Hide()
    {
        if (IsVisible) _strip?.Thing.Destroy();
        _strip = null;
    }
}

/// <summary>A banner on a dark strip, which separates it from the game behind it.</summary>
internal sealed class BannerStrip : Part
{
    private const int Order = 9000; // z-order: below locks and videos

    private static readonly Color Dark = new(0, 0, 0, 0.7f);

    public BannerStrip(float height, Thing content) : base("Banner", new Canvas { SortingLayer = "Front", Order = Order }) => Add(
        new Thing("Screen", new Box(Canvas.Width, Canvas.Height), new ScreenFitter(isWide: true))
        {
            new Thing("Dark", Box.Bottom(8 * Canvas.Width, height), Image.Of(Dark)),
            new Thing("Place", Box.Bottom(Canvas.Width, height)) { content },
        });

    protected override void OnUpdate()
    {
        if (!AdManager.Running) Thing.Destroy(); // ads have ended, because the player has just paid
    }
}
