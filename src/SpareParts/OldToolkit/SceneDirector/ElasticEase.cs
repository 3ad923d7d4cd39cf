namespace Coppermere.OldToolkit;

/// <summary>Swings as a spring does, each swing as long as one wants.</summary>
public static class ElasticEase
{
    /// <summary>Comes to rest.</summary>
    /// <param name="period">Of a swing, as a share of the whole time.</param>
    public static Ease Out(float period) => new(time => 1 - Start(1 - time, period));

    /// <summary>Begins at rest.</summary>
    /// <inheritdoc cref="Out"/>
    public static Ease In(float period) => new(time => Start(time, period));

    private static float Start(float time, float period) =>
        time <= 0 ? 0 : time >= 1 ? 1 : MathF.Pow(2, 10 * (time - 1)) * MathF.Cos((time - 1) * MathF.Tau / period);
}
