namespace Custom;

/// <summary>Small things in the air of some lands, such as snow, bubbles or bees. They move with <see cref="SceneryClock"/>.</summary>
internal sealed class DriftingParticles : Part
{
    private const int Count = 36;
    private const float Sway = 0.26f; // distance that particles sway to each side

    private static readonly Vector2 Area = new(22.8f, 16.25f); // size of the area with particles; covers the widest and the tallest land

    /// <summary>Distance that the particles drift per second, by the land's visual variant.</summary>
    private static readonly Dictionary<string, Vector2> Winds = new()
    {
        ["sugar"] = new(0.04f, -0.14f),
        ["ice"] = new(0.06f, -0.2f),
        ["color"] = new(0.04f, 0.12f),
        ["honey"] = new(0.14f, 0),
        ["ribbon"] = new(0.06f, -0.16f),
        ["clover"] = new(0.08f, -0.12f),
        ["lantern"] = new(0.05f, 0.04f),
        ["meringue"] = new(0.12f, -0.02f),
    };

    private readonly Sprite[] _sprites;

    private Vector2 _wind;
    private float _seconds;

    public DriftingParticles(string layer = SortingLayers.Default) : base("Drift")
    {
        _sprites = [.. Enumerable.Range(0, Count).Select(_ => new Sprite { SortingLayer = layer })];
        for (var i = 0; i < Count; i++) Thing.Add(new Thing("Flake", _sprites[i]) { Scale = new(1 - i % 4 * 0.15f) });
    }

    /// <param name="land">Name of a picture of the land. The end of the name is the land's visual variant, such as "ice".</param>
    public void Show(string land)
    {
        var look = land[(land.LastIndexOf('_') + 1)..];
        Thing.Active = Winds.TryGetValue(look, out _wind);
        if (!Thing.Active) return;
        foreach (var sprite in _sprites) sprite.Picture = World.Current.Pictures["air_" + look];
        Move();
    }

    protected override void OnUpdate()
    {
        if (!SceneryClock.IsTick(Clock) || !SceneryClock.WasActive(World)) return;
        _seconds += SceneryClock.Seconds;
        Move();
    }

    private void Move()
    {
        for (var i = 0; i < Count; i++)
        {
            var start = new Vector2(i * 0.618f, (float)i / Count); // distributes the particles evenly, without a visible pattern
            var sway = Sway * new Vector2(MathF.Sin(0.7f * _seconds + 2 * i), 0.4f * MathF.Sin(0.9f * _seconds + i));
            var place = start + (_wind * _seconds + sway) / Area;
            _sprites[i].Thing.Position = Area * (place - new Vector2(MathF.Floor(place.X), MathF.Floor(place.Y)) - new Vector2(0.5f));
        }
    }
}
