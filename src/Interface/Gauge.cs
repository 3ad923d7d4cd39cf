namespace Custom;

/// <summary>A bar that fills from its left end.</summary>
public sealed class Gauge : Part
{
    private const float LeastWidth = 28; // narrower, the round ends of the fill would meet
    private const float Seconds = 0.5f;

    private readonly Thing _fill;
    private readonly float _rim;
    private Motion? _filling;

    public Gauge(Box place) : this(place, rim: 7) => Add(new Image("gauge_back") { TakesTouches = false });

    private Gauge(Box place, float rim) : base("Gauge", place)
    {
        _rim = rim;
        _fill = new("Fill", Box.Left(LeastWidth, place.Size.Y - 2 * rim, x: rim), new Image("gauge_fill") { TakesTouches = false }) { Active = false };
        _fill.Box!.Pivot = new(0, 0.5f);
        Add(_fill);
    }

    /// <summary>The share that is seen now, from 0 to 1.</summary>
    public float Value
    {
        get;
        private set
        {
            field = Math.Clamp(value, 0, 1);
            _fill.Active = field > 0;
            _fill.Box!.Size = new(EndOf(field) - _rim, _fill.Box.Size.Y);
        }
    }

    /// <summary>Only what fills, for a bar that has a picture of its own.</summary>
    public static Gauge WithoutBack(Box place) => new(place, rim: 0);

    /// <summary>How far from the left edge the fill ends.</summary>
    public float EndOf(float value) => _rim + LeastWidth + (Thing.Box!.Size.X - 2 * _rim - LeastWidth) * value;

    /// <summary>Goes on from what is seen. Ends when it stands there, or when another value takes over.</summary>
    public Task UpdateGauge(float value, bool instant = false)
    {
        _filling?.Stop();
        if (!instant) return (_filling = Thing.Run(Value, value, Seconds, share => Value = share)).Ended;
        Value = value;
        return Task.CompletedTask;
    }
}
