namespace Custom;

/// <summary>Animations on a <see cref="LandHalf"/>: glints on the water, smoke above the mascot's home, and snow or bees in the air.</summary>
internal sealed class LandLife : Part
{
    private const float GlintSeconds = 3.4f;
    private const float PuffSeconds = 6;
    private const int Puffs = 3;

    private static readonly Vector2 Chimney = new(76, 1350); // position in the picture, from its upper left corner, like all positions in this class

    /// <summary>Places with water, by the name of the map's picture.</summary>
    private static readonly Dictionary<string, Vector2[]> Waters = new()
    {
        ["bg_start"] = [new(60, 1290), new(215, 1275), new(350, 1345)],
        ["bg_03_02"] = [new(330, 985), new(420, 1005), new(40, 1010)],
        ["bg_05_02"] = [new(40, 520), new(60, 580)],
        ["bg_06_02"] = [new(90, 544), new(150, 440), new(650, 1090), new(245, 1540), new(90, 740)],
    };

    private readonly Thing[] _glints = [.. Enumerable.Range(0, Waters.Values.Max(places => places.Length)).Select(Glint)];
    private readonly Thing[] _smoke = [.. Enumerable.Range(0, Puffs).Select(Puff)];

    private readonly DriftingParticles _drift = new() { Thing = { Scale = new(Picture.PerWorldUnit) } };

    public LandLife() : base("Life", Box.Fill())
    {
        Add(_glints);
        Add(_smoke);
        Add(_drift.Thing);
    }

    /// <param name="map">Name of the land's picture.</param>
    public void Show(string map)
    {
        _drift.Show(map);
        // The name may end with the land's visual variant, so only its start is compared.
        var waters = Waters.FirstOrDefault(waters => map.StartsWith(waters.Key, StringComparison.Ordinal)).Value ?? [];
        for (var i = 0; i < _glints.Length; i++)
        {
            _glints[i].Active = i < waters.Length;
            if (_glints[i].Active) _glints[i].Position = FromUpperLeft(waters[i]);
        }
        foreach (var puff in _smoke) puff.Active = map == "bg_start";
    }

    private static Vector2 FromUpperLeft(Vector2 place) => new(place.X - Canvas.Width / 2, Land.HalfHeight / 2 - place.Y);

    private static Thing Glint(int index)
    {
        var light = new Image("glint") { TakesTouches = false };
        return new("Glint", light,
            new Idle((_, seconds) => light.Tint = Color.White.WithAlpha(Math.Max(0, MathF.Sin(2 * MathF.PI * (seconds / GlintSeconds + index * 0.37f))))));
    }

    private static Thing Puff(int index)
    {
        var smoke = new Image("smoke_puff") { TakesTouches = false };
        return new("Puff", smoke, new Idle((thing, seconds) =>
        {
            var share = (seconds / PuffSeconds + (float)index / Puffs) % 1;
            thing.Position = FromUpperLeft(Chimney) + new Vector2(50 * share * share + 6 * MathF.Sin(9 * share), 95 * share);
            thing.Scale = new(0.55f + 0.75f * share);
            smoke.Tint = Color.White.WithAlpha(Math.Min(1, Math.Min(8 * share, 2.5f * (1 - share))));
        }));
    }
}
