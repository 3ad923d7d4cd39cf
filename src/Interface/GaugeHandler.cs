namespace Custom;

/// <summary>Gauge with an icon that moves with the end of the fill. The icon shrinks at both ends of the bar.</summary>
public sealed class GaugeHandler : Part
{
    private const float SideCurveEnd = 0.04f; // share of the bar at either end in which the icon on the end of the fill shrinks

    private readonly Gauge _gauge;
    private readonly Thing _icon;
    private float? _shown;

    /// <param name="place">Place of the bar. The icon is taller than the bar.</param>
    /// <param name="icon">Name of the icon's picture.</param>
    public GaugeHandler(Box place, string icon) : base("GaugeHandler", place)
    {
        var size = place.Size.Y * 1.5f;
        _gauge = new(new(place.Size.X, place.Size.Y));
        _icon = new("Icon", Box.Left(size, size), new Image(icon) { TakesTouches = false, Shape = ImageShape.Fitted });
        Add(_gauge.Thing, _icon);
    }

    /// <inheritdoc cref="Gauge.Value"/>
    public float FillAmount => _gauge.Value;

    /// <inheritdoc cref="Gauge.UpdateGauge"/>
    public Task UpdateGauge(float value, bool instant = false) => _gauge.UpdateGauge(value, instant);

    protected override void OnUpdate()
    {
        if (FillAmount == _shown) return;
        _shown = FillAmount;
        _icon.Box!.Offset = new(_gauge.EndOf(FillAmount), 0);
        _icon.Scale = new(Ease.OutSine.At(Math.Min(FillAmount, 1 - FillAmount) / SideCurveEnd));
    }
}
