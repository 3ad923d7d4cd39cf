namespace VovUzorudid.AnalyticsBase;

/// <summary>Converts the playing time of the first day to a conversion value for ad networks.</summary>
public static class Skan
{
    private const int ExactMinutes = 10;
    private const float Growth = 1.1f; // after ExactMinutes, each further value stands for a playing time that is longer by this factor

    /// <summary>One value a minute for the first ten minutes, then on a logarithmic scale: a whole day is 62.</summary>
    public static int GetPlayConversionValue(double totalSeconds)
    {
        var minutes = Math.Floor(totalSeconds / 60);
        return (int)(minutes <= ExactMinutes ? minutes : Math.Floor((float)Math.Log(minutes, Growth) - 14));
    }
}
