namespace VovUzorudid.AnalyticsBase;

/// <summary>What the first day of a player is worth, by how long he plays.</summary>
public static class Skan
{
    private const int ExactMinutes = 10;
    private const float Growth = 1.1f; // from one value to the next

    /// <summary>Minutes at first, and then ever longer steps: a whole day is 62.</summary>
    public static int GetPlayConversionValue(double totalSeconds)
    {
        var minutes = Math.Floor(totalSeconds / 60);
        return (int)(minutes <= ExactMinutes ? minutes : Math.Floor((float)Math.Log(minutes, Growth) - 14));
    }
}
