namespace Coppermere.Stage;

/// <summary>An easing function: converts the elapsed share of a motion's time to the share of the way covered by then.</summary>
public sealed class Ease(Func<float, float> shape)
{
    private const float Overshoot = 1.70158f; // goes about 10% beyond the end

    public static readonly Ease Linear = new(t => t);

    public static readonly Ease InSine = In(Sine), OutSine = Out(Sine), InOutSine = InOut(Sine);
    public static readonly Ease InQuad = In(Quad), OutQuad = Out(Quad), InOutQuad = InOut(Quad);
    public static readonly Ease InCubic = In(Cubic), OutCubic = Out(Cubic), InOutCubic = InOut(Cubic);
    public static readonly Ease InCirc = In(Circ), OutCirc = Out(Circ), InOutCirc = InOut(Circ);
    public static readonly Ease InBack = In(Back), OutBack = Out(Back), InOutBack = InOut(Back);
    public static readonly Ease InElastic = In(Elastic), OutElastic = Out(Elastic), InOutElastic = InOut(Elastic);
    public static readonly Ease InBounce = In(Bounce), OutBounce = Out(Bounce), InOutBounce = InOut(Bounce);

    public static readonly IReadOnlyList<(string Name, Ease Ease)> Named =
    [
        ("linear", Linear),
        ("in-sine", InSine), ("out-sine", OutSine), ("in-out-sine", InOutSine),
        ("in-quad", InQuad), ("out-quad", OutQuad), ("in-out-quad", InOutQuad),
        ("in-cubic", InCubic), ("out-cubic", OutCubic), ("in-out-cubic", InOutCubic),
        ("in-circ", InCirc), ("out-circ", OutCirc), ("in-out-circ", InOutCirc),
        ("in-back", InBack), ("out-back", OutBack), ("in-out-back", InOutBack),
        ("in-elastic", InElastic), ("out-elastic", OutElastic), ("in-out-elastic", InOutElastic),
        ("in-bounce", InBounce), ("out-bounce", OutBounce), ("in-out-bounce", InOutBounce),
    ];

    /// <param name="time">From 0 to 1.</param>
    public float At(float time) => shape(time);

    // Each kind of easing, such as Quad, is defined by its "in" curve. "Out" is the mirror image, and "in-out" joins the two.
    private static Ease In(Func<float, float> start) => Exact(start);

    private static Ease Out(Func<float, float> start) => Exact(t => 1 - start(1 - t));

    private static Ease InOut(Func<float, float> start) => Exact(t => t < 0.5f ? start(2 * t) / 2 : 1 - start(2 - 2 * t) / 2);

    // Guarantees exact values at both ends, without rounding errors.
    private static Ease Exact(Func<float, float> shape) => new(t => t <= 0 ? 0 : t >= 1 ? 1 : shape(t));

    private static float Sine(float t) => 1 - MathF.Cos(t * MathF.PI / 2);

    private static float Quad(float t) => t * t;

    private static float Cubic(float t) => t * t * t;

    private static float Circ(float t) => 1 - MathF.Sqrt(1 - t * t);

    private static float Back(float t) => t * t * ((Overshoot + 1) * t - Overshoot);

    private static float Elastic(float t) =>
        -MathF.Pow(2, 10 * t - 10) * MathF.Sin((10 * t - 10.75f) * (2 * MathF.PI / 3));

    private static float Bounce(float t)
    {
        var remaining = 1 - t;
        var middle = remaining < 1 / 2.75f ? 0 : remaining < 2 / 2.75f ? 1.5f : remaining < 2.5f / 2.75f ? 2.25f : 2.625f;
        var fromMiddle = remaining - middle / 2.75f;
        var height = middle switch { 0 => 0, 1.5f => 0.75f, 2.25f => 0.9375f, _ => 0.984375f };
        return 1 - (7.5625f * fromMiddle * fromMiddle + height);
    }
}
