namespace Custom;

/// <summary>Clouds that drift over the land and return on the other side.</summary>
internal sealed class Clouds : Part
{
    private const float Speed = 0.04f;
    private const float SkyWidth = 25.8f; // wide enough that clouds leave and return out of view

    // Positions are measured from the middle of the land, in the land's units.
    private static readonly (string Picture, float X, float Y, float Size, float Opacity)[] All =
    [
        ("sky_cloud", 1.72f, 5.15f, 1, 0.9f), ("sky_cloud_small", -2.33f, 4.28f, 1, 0.85f), ("sky_cloud_small", -0.57f, 5.56f, 0.8f, 0.7f),
        ("sky_cloud", -6.1f, 4.78f, 0.9f, 0.8f), ("sky_cloud_small", -8.4f, 5.62f, 1.1f, 0.8f), ("sky_cloud", -10.5f, 4.4f, 0.8f, 0.7f),
        ("sky_cloud_small", 5.2f, 4.54f, 1.1f, 0.8f), ("sky_cloud", 7.5f, 5.38f, 1.1f, 0.88f), ("sky_cloud_small", 9.7f, 4.54f, 1, 0.75f),
    ];

    private readonly Sprite[] _clouds = [.. All.Select(cloud => new Sprite(World.Current.Pictures[cloud.Picture]) { SortingLayer = "Background" })];

    public Clouds() : base("Clouds")
    {
        for (var i = 0; i < All.Length; i++) Thing.Add(new Thing(All[i].Picture, _clouds[i]) { Position = new(All[i].X, All[i].Y), Scale = new(All[i].Size) });
    }

    /// <summary>Color of the light on the clouds; white by day.</summary>
    public Color Light
    {
        set
        {
            for (var i = 0; i < All.Length; i++) _clouds[i].Tint = value.WithAlpha(All[i].Opacity);
        }
    }

    protected override void OnUpdate()
    {
        if (!SceneryClock.IsTick(Clock) || !SceneryClock.WasActive(World)) return;
        for (var i = 0; i < Thing.Children.Count; i++)
        {
            var cloud = Thing.Children[i];
            var x = cloud.Position.X + Speed * SceneryClock.Seconds;
            cloud.Position = new(x > SkyWidth / 2 ? x - SkyWidth : x, cloud.Position.Y);
        }
    }
}
