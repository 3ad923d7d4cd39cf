namespace VelModule.Utility;

/// <summary>Normally distributed chance. Not for what a seed must replay.</summary>
public static class GaussianRandom
{
    private const int Tries = 500;

    public static double NextNormal(Random? random = null)
    {
        random ??= Random.Shared;
        var distance = Math.Sqrt(-2 * Math.Log(1 - random.NextDouble()));
        return distance * Math.Sin(Math.Tau * (1 - random.NextDouble()));
    }

    public static double Next(double mean, double stdDeviation, Random? random = null) => NextNormal(random) * stdDeviation + mean;

    /// <summary>Strictly between the bounds, or the mean where chance does not get there.</summary>
    public static double NextClamped(double mean, double stdDeviation, double min, double max, Random? random = null)
    {
        for (var i = 0; i < Tries; i++)
        {
            var value = Next(mean, stdDeviation, random);
            if (value > min && value < max) return value;
        }

        return mean;
    }
}
