namespace Custom;

/// <summary>A gauge with a prize at its end.</summary>
public sealed class PrizeGauge : Part
{
    private readonly GaugeWithText _gauge;
    private readonly Image _prize = new("coin") { TakesTouches = false, Shape = ImageShape.Fitted };
    private readonly Label _count;

    /// <param name="place">Place of the gauge. The prize at its end is taller than the gauge.</param>
    public PrizeGauge(Box place) : base("PrizeGauge", place)
    {
        var size = place.Size.Y * 1.36f;
        _gauge = new(new(place.Size.X, place.Size.Y));
        _count = new("", size * 0.46f, GameText.OnBoard);
        Add(_gauge.Thing, new("End", Box.Right(size, size, x: -size / 4), new Image("event_gauge_end") { TakesTouches = false })
        {
            new Thing("Prize", new Box(size * 0.72f, size * 0.72f, 0, size * 0.03f), _prize),
            new Thing("Count", Box.Bottom(size, size * 0.46f, y: size * -0.06f), _count),
        });
    }

    /// <summary>Name of the prize's picture. Default: a coin.</summary>
    public string Prize { set => _prize.Picture = World.Current.Pictures[value]; }

    /// <summary>Number on the prize; 0 for none.</summary>
    public int PrizeCount { set => _count.Text = value > 0 ? $"{value}" : ""; }

    /// <inheritdoc cref="Gauge.UpdateGauge"/>
    public Task UpdateGauge(int value, int maxValue, bool instant = false) => _gauge.UpdateGauge(value, maxValue, instant);
}
