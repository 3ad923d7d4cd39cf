namespace Custom;

/// <summary>Beam of light that grows to the right, with a glow at each end.</summary>
public sealed class Beam : Trait
{
    private const float Width = 52;

    private readonly Thing _ray = new("Ray");
    private readonly Thing _start;
    private readonly Thing _end;
    private float _length;

    private Beam(Picture ray, Picture glow, Thing particles)
    {
        _ray.Add(EffectPart.Part(ray with { Pivot = new(0, 0.5f) }, Width, (beam, _) =>
        {
            beam.Scale = new(1, 0.85f);
            beam.ScaleTo(Vector2.One, 0.08f).Repeat(-1, back: true);
        }));
        _start = Glow(glow, 120);
        _end = new("End") { Glow(glow, 78), particles };
    }

    /// <summary>Current length of the beam in board units.</summary>
    private float Length
    {
        get => _length;
        set
        {
            _length = value;
            _ray.Scale = new(value, 1);
            _end.Position = new(value, 0);
        }
    }

    public static void Complete(Thing effect, Pictures pictures)
    {
        var beam = new Beam(pictures["effect_rainbow_beam"], pictures["effect_glow"], effect.Children[0]);
        effect.Add(beam);
        foreach (var part in (ReadOnlySpan<Thing>)[beam._ray, beam._start, beam._end]) effect.Add(part);
    }

    public Motion GrowTo(float length, float seconds) => Thing.Run(Length, length, seconds, current => Length = current);

    protected override void OnEnabled() => Length = 0;

    protected override void OnDisabled() => World.Motions.Stop(Thing);

    private static Thing Glow(Picture picture, float size) => EffectPart.Part(picture, size, glows: true);
}
