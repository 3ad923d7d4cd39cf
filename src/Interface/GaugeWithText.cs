namespace Custom;

/// <summary>Gauge with a text such as "3/10", whose first number counts up while the gauge fills.</summary>
public sealed class GaugeWithText : Part
{
    private const float Seconds = 0.5f;

    private readonly Gauge _gauge;
    private readonly Label _text;
    private float _shown;
    private Motion? _counting;

    public GaugeWithText(Box place) : base("Gauge", place)
    {
        _gauge = new(new(place.Size.X, place.Size.Y));
        _text = new("", place.Size.Y * 0.72f, GameText.OnBoard);
        Add(_gauge.Thing, new Thing("Text", Box.Fill(0, 3, 0, 0), _text));
    }

    /// <inheritdoc cref="Gauge.UpdateGauge"/>
    public Task UpdateGauge(int value, int maxValue, bool instant = false)
    {
        _counting?.Stop();
        if (!instant) return (_counting = Thing.Run(_shown, value, Seconds, number => Show(number, maxValue))).Ended;
        Show(value, maxValue);
        return Task.CompletedTask;
    }

    /// <summary>Fills the gauge, and shows a text instead of the numbers.</summary>
    public void Fill(string text)
    {
        UpdateGauge(1, 1, instant: true);
        _text.Text = text;
    }

    private void Show(float value, int maxValue)
    {
        _shown = value;
        _gauge.UpdateGauge(value / maxValue, instant: true);
        _text.Write($"{MathF.Round(value):N0}/{maxValue:N0}");
    }
}
