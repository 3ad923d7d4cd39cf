using Tarnwick;
using VovUzorudid.AnalyticsBase;

namespace Optimization;

/// <summary>How much there is to be drawn.</summary>
public enum QualitySettingOption { Medium, Low }

/// <summary>Lets machines with little memory draw less, so that the game runs as smoothly there.</summary>
public static class QualitySettingHandler
{
    private const int LeastMegabytes = 3073;
    private const int LowFrameRate = 45; // a second
    private const float LowScale = 0.75f;

    public static bool IsLowRamMemory => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20 < LeastMegabytes;

    public static void Initialize()
    {
        if (IsLowRamMemory) SetSettingAndDPIFactor(QualitySettingOption.Low, LowScale);
    }

    /// <param name="option">Low for fewer pictures.</param>
    /// <param name="targetResolutionScale">How many of the window's pixels are drawn, in each direction.</param>
    public static void SetSettingAndDPIFactor(QualitySettingOption option, float targetResolutionScale)
    {
        var world = World.Current;
        (world.TargetFrameRate, world.ResolutionScale) = (option == QualitySettingOption.Low ? LowFrameRate : World.UsualFrameRate, targetResolutionScale);
        AnalyticsHelper.LogEvent("QualitySettingHandler_SetSettingAndDPIFactor", world.TargetFrameRate, NativeInterface.ScreenDPI, targetResolutionScale);
    }
}
