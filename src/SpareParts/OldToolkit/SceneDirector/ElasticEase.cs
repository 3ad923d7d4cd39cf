namespace Coppermere.OldToolkit;

/// <summary>Easing functions that swing like a spring, with an adjustable duration of the swings.</summary>
public static class ElasticEase
{
    /// <summary>Swings at the end.</summary>
    /// <param name="period">Duration of one swing, as a share of the whole time.</param>
    public static Ease Out(float period) => new(time => 1 - Swing(1 - time, period));

    /// <summary>Swings at the start.</summary>
    /// <inheritdoc cref="Out"/>
    public static Ease In(float period) => new(time => Swing(time, period));

    private static float Swing(float time, float period) =>
        time <= 0 ? 0 : time >= 1 ? 1 : MathF.Pow(2, 10 * (time - 1)) * MathF.Cos((time - 1) * MathF.Tau / period);
}
