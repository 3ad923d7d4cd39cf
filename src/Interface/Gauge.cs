namespace Custom;

/// <summary>Bar that fills from left to right.</summary>
public sealed class Gauge : Part
{
    private const float MinFillWidth = 28; // min width of the fill; with less, its round ends would overlap
    private const float Seconds = 0.5f;

    private readonly Thing _fill;
    private readonly float _rim;
    private Motion? _filling;

    public Gauge(Box place) : this(place, rim: 7) => Add(new Image("gauge_back") { TakesTouches = false });

    private Gauge(Box place, float rim) : base("Gauge", place)
    {
        _rim = rim;
        _fill = new("Fill", Box.Left(MinFillWidth, place.Size.Y - 2 * rim, x: rim), new Image("gauge_fill") { TakesTouches = false }) { Active = false };
        _fill.Box!.Pivot = new(0, 0.5f);
        Add(_fill);
    }

    /// <summary>Share of the bar that is filled now, from 0 to 1.</summary>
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

    /// <summary>Creates a gauge without a background, for a place where another picture already shows the empty bar.</summary>
    public static Gauge WithoutBack(Box place) => new(place, rim: 0);

    /// <summary>Returns the distance from the left edge to the end of the fill, for a value from 0 to 1.</summary>
    public float EndOf(float value) => _rim + MinFillWidth + (Thing.Box!.Size.X - 2 * _rim - MinFillWidth) * value;

    /// <summary>Fills or empties the bar gradually to a new value. The task ends with the movement, or when another value interrupts it.</summary>
    public Task UpdateGauge(float value, bool instant = false)
    {
        _filling?.Stop();
        if (!instant) return (_filling = Thing.Run(Value, value, Seconds, share => Value = share)).Ended;
        Value = value;
        return Task.CompletedTask;
    }
}
