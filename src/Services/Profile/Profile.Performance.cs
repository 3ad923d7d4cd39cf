namespace Tarnwick;

/// <summary>Memory usage and frame rate.</summary>
public static partial class Profile
{
    private const int MaxSamples = 120;
    private const int SampleSeconds = 2;

    /// <summary>Memory used by the process, in megabytes.</summary>
    public static float UsedMemory => NativeInterface.GetUsedMemoryByMegabytes();

    /// <summary>Average frames per second over the last four minutes; 0 before the first measurement.</summary>
    public static float FPS => Here.FrameRates.DefaultIfEmpty().Average();

    /// <summary>Average frames per second over the given time.</summary>
    public static float GetFPS(int seconds) => Here.FrameRates.TakeLast(seconds / SampleSeconds).DefaultIfEmpty().Average();

    /// <summary>Adds a measurement. Called every two seconds.</summary>
    public static void UpdateFPSHistory(float fps)
    {
        Here.FrameRates.Enqueue(fps);
        if (Here.FrameRates.Count > MaxSamples) Here.FrameRates.Dequeue();
    }
}
