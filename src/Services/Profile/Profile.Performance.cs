namespace Tarnwick;

/// <summary>Memory usage and frame rate.</summary>
public static partial class Profile
{
    private const int MaxSamples = 120;
    private const int SampleSeconds = 2;

    /// <summary>Memory used by the process, in megabytes.</summary>
    public static float UsedMemory => NativeInterface.GetUsedMemoryByMegabytes();

    /// <summary>Average frames per second over the last four minutes; 0 before the first measurement.</summary>
    public static float FPS => Current.FrameRates.DefaultIfEmpty().Average();

    /// <summary>Average frames per second over the given number of seconds up to now, at most four minutes.</summary>
    public static float GetFPS(int seconds) => Current.FrameRates.TakeLast(seconds / SampleSeconds).DefaultIfEmpty().Average();

    /// <summary>Adds a measurement of the frame rate. Called every two seconds.</summary>
    public static void UpdateFPSHistory(float fps)
    {
        Current.FrameRates.Enqueue(fps);
        if (Current.FrameRates.Count > MaxSamples) Current.FrameRates.Dequeue();
    }
}
