namespace VelModule.Utility;

/// <summary>Normally distributed chance. Not for what a seed must replay.</summary>
public static class GaussianRandom
{
    private const int Tries = 500;

    public static double NextNormal()
    {
        var distance = Math.Sqrt(-2 * Math.Log(1 - Random.Shared.NextDouble()));
        return distance * Math.Sin(Math.Tau * (1 - Random.Shared.NextDouble()));
    }

    public static double Next(double mean, double stdDeviation) => NextNormal() * stdDeviation + mean;

    /// <summary>Strictly between the bounds, or the mean where chance does not get there.</summary>
    public static double NextClamped(double mean, double stdDeviation, double min, double max)
    {
        for (var i = 0; i < Tries; i++)
        {
            var value = Next(mean, stdDeviation);
            if (value > min && value < max) return value;
        }

        return mean;
    }
}
