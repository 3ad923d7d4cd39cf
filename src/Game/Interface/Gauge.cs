namespace Custom;

/// <summary>A bar that fills from its left end.</summary>
public sealed class Gauge : Part
{
    private const float Rim = 7;
    private const float LeastWidth = 28; // narrower, the round ends of the fill would meet
    private const float Seconds = 0.5f;

    private readonly Thing _fill;
    private Motion? _filling;

    public Gauge(Box place) : base("Gauge", place)
    {
        _fill = new("Fill", Box.Left(LeastWidth, place.Size.Y - 2 * Rim, x: Rim), new Image("gauge_fill") { TakesTouches = false }) { Active = false };
        _fill.Box!.Pivot = new(0, 0.5f);
        Add(new Image("gauge_back") { TakesTouches = false });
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
            var longest = Thing.Box!.Size.X - 2 * Rim;
            _fill.Box!.Size = new(LeastWidth + (longest - LeastWidth) * field, _fill.Box.Size.Y);
        }
    }

    /// <summary>Goes on from what is seen. Ends when it stands there, or when another value takes over.</summary>
    public Task UpdateGauge(float value, bool instant = false)
    {
        _filling?.Stop();
        if (!instant) return (_filling = Thing.Run(Value, value, Seconds, share => Value = share)).Ended;
        Value = value;
        return Task.CompletedTask;
    }
}
