namespace Custom;

/// <summary>Shows how full the piggy bank is, with marks for the minimum number of coins to buy it and for its capacity.</summary>
public sealed class PiggyBankGauge : Part
{
    private const float Left = 10; // start of the fill, from the left edge of the picture
    private const float Right = 44; // end of the fill, from the right edge of the picture
    private const float CountHeight = 34;

    private readonly Gauge _fill;
    private readonly Thing _openMark = new("Open", Box.Left(48, 52), new Image("gauge_pig_mark") { TakesTouches = false });
    private readonly Label _maxCount = new("", CountHeight, GameText.OnCream);

    /// <param name="place">Place of the gauge, 64 units high. The numbers of coins are below it.</param>
    public PiggyBankGauge(Box place) : base("Gauge", place)
    {
        _fill = Gauge.WithoutBack(Box.Left(place.Size.X - Left - Right, 28, x: Left, y: 1));
        _openMark.Add(Count(new Label($"{PiggyBankManager.BuyRequirementCoins}", CountHeight, GameText.OnCream)));
        Add(new Image("gauge_pig") { TakesTouches = false });
        Add(_fill.Thing, _openMark, new Thing("Full", Box.Right(62, 66, x: -2), new Image("gauge_pig_end") { TakesTouches = false }) { Count(_maxCount) });
    }

    /// <inheritdoc cref="Gauge.UpdateGauge"/>
    public Task UpdateGauge(int coins, bool instant = false)
    {
        var max = PiggyBankManager.GetMaxCoin();
        _maxCount.Text = $"{max}";
        _openMark.Box!.Offset = new(Left + _fill.EndOf((float)PiggyBankManager.BuyRequirementCoins / max), 1);
        return _fill.UpdateGauge((float)coins / max, instant);
    }

    private static Thing Count(Label count) => new("Count", new Box(100, CountHeight, 0, -50), count);
}
