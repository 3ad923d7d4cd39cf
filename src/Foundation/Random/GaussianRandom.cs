namespace VelModule.Utility;

/// <summary>Normally distributed random numbers. Not for results that must be reproducible from a seed.</summary>
public static class GaussianRandom
{
    private const int MaxTries = 500;

    public static double NextNormal(Random? random = null)
    {
        random ??= Random.Shared;
        var distance = Math.Sqrt(-2 * Math.Log(1 - random.NextDouble()));
        return distance * Math.Sin(Math.Tau * (1 - random.NextDouble()));
    }

    public static double Next(double mean, double stdDeviation, Random? random = null) => NextNormal(random) * stdDeviation + mean;

    /// <summary>Returns a number strictly between the bounds. If many tries in a row are out of bounds, returns the mean.</summary>
    public static double NextClamped(double mean, double stdDeviation, double min, double max, Random? random = null)
    {
        for (var i = 0; i < MaxTries; i++)
        {
            var value = Next(mean, stdDeviation, random);
            if (value > min && value < max) return value;
        }

        return mean;
    }
}
