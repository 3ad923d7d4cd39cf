namespace Tarnwick;

/// <summary>How well this device can follow the game.</summary>
public static partial class Profile
{
    private const int MostSamples = 120;
    private const int SampleSeconds = 2;

    /// <summary>What the whole program uses, in megabytes.</summary>
    public static float UsedMemory => NativeInterface.GetUsedMemoryByMegabytes();

    /// <summary>Frames a second in the last minutes; 0 until they have been counted.</summary>
    public static float FPS => Here.FrameRates.DefaultIfEmpty().Average();

    /// <summary>The frames a second in the last so many seconds.</summary>
    public static float GetFPS(int seconds) => Here.FrameRates.TakeLast(seconds / SampleSeconds).DefaultIfEmpty().Average();

    /// <summary>Adds what has just been counted, for two seconds.</summary>
    public static void UpdateFPSHistory(float fps)
    {
        Here.FrameRates.Enqueue(fps);
        if (Here.FrameRates.Count > MostSamples) Here.FrameRates.Dequeue();
    }
}
