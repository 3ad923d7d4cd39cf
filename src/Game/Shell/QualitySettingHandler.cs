using Tarnwick;
using VovUzorudid.AnalyticsBase;

namespace Optimization;

/// <summary>Drawing quality.</summary>
public enum QualitySettingOption { Medium, Low }

/// <summary>Reduces frame rate and resolution on computers with little memory.</summary>
public static class QualitySettingHandler
{
    private const int MinMegabytes = 3073;
    private const int LowFrameRate = 45; // frames per second
    private const float LowScale = 0.75f;

    public static bool IsLowRamMemory => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20 < MinMegabytes;

    public static void Initialize()
    {
        if (IsLowRamMemory) SetSettingAndDPIFactor(QualitySettingOption.Low, LowScale);
    }

    /// <param name="option">Low reduces the frame rate.</param>
    /// <param name="targetResolutionScale">Resolution in each direction, as a fraction of the window's pixels.</param>
    public static void SetSettingAndDPIFactor(QualitySettingOption option, float targetResolutionScale)
    {
        var world = World.Current;
        (world.TargetFrameRate, world.ResolutionScale) = (option == QualitySettingOption.Low ? LowFrameRate : World.UsualFrameRate, targetResolutionScale);
        AnalyticsHelper.LogEvent("QualitySettingHandler_SetSettingAndDPIFactor", world.TargetFrameRate, NativeInterface.ScreenDPI, targetResolutionScale);
    }
}
