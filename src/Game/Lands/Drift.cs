namespace Custom;

/// <summary>What is in the air of some lands: snow falls, bubbles rise, bees hum about. It moves in beats, as all that lives behind the board.</summary>
internal sealed class Drift : Part
{
    private const int Count = 36;
    private const float Sway = 0.26f; // to each side

    private static readonly Vector2 Area = new(22.8f, 16.25f); // around the middle: as wide as the widest land, as high as the highest

    /// <summary>By the look of the land: where the wind blows, each second.</summary>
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

    private readonly Sprite[] _all;

    private Vector2 _wind;
    private float _seconds;

    /// <param name="layer">The layer on which it is drawn.</param>
    public Drift(string layer = SortingLayers.Default) : base("Drift")
    {
        _all = [.. Enumerable.Range(0, Count).Select(_ => new Sprite { SortingLayer = layer })];
        for (var i = 0; i < Count; i++) Thing.Add(new Thing("Flake", _all[i]) { Scale = new(1 - i % 4 * 0.15f) });
    }

    /// <param name="land">The name of a picture of the land, with its look at the end.</param>
    public void Show(string land)
    {
        var look = land[(land.LastIndexOf('_') + 1)..];
        Thing.Active = Winds.TryGetValue(look, out _wind);
        if (!Thing.Active) return;
        foreach (var one in _all) one.Picture = World.Current.Pictures["air_" + look];
        Move();
    }

    protected override void OnUpdate()
    {
        if (!Beat.IsNow(Clock) || !Beat.WasAwake(World)) return;
        _seconds += Beat.Seconds;
        Move();
    }

    private void Move()
    {
        for (var i = 0; i < Count; i++)
        {
            var start = new Vector2(i * 0.618f, (float)i / Count); // evenly, in no order that one sees
            var sway = Sway * new Vector2(MathF.Sin(0.7f * _seconds + 2 * i), 0.4f * MathF.Sin(0.9f * _seconds + i));
            var place = start + (_wind * _seconds + sway) / Area;
            _all[i].Thing.Position = Area * (place - new Vector2(MathF.Floor(place.X), MathF.Floor(place.Y)) - new Vector2(0.5f));
        }
    }
}
