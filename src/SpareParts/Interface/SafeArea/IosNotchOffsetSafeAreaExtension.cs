using Coppermere.Stage;

namespace VelModule.Utility;

/// <summary>Moves the upper and lower edges of the safe area on certain phones with a notch.</summary>
public sealed class IosNotchOffsetSafeAreaExtension : AbstractSafeAreaExtension
{
    /// <summary>Distance by which the safe area's upper edge moves up, as a share of the screen's height.</summary>
    public float TopRatioOffset { get; init; }

    /// <summary>Distance by which the safe area's lower edge moves up, as a share of the screen's height.</summary>
    public float BottomRatioOffset { get; init; }

    /// <summary>Simulates a phone with a notch. Otherwise, nothing changes, because desktops have no notch.</summary>
    public bool FakeDevice { get; init; }

    public override bool NeedUpdate() => false;

    public override void ChangeSafeAreaInRatio(ref Rect area)
    {
        if (FakeDevice) ChangeOffset(ref area);
    }

    public void ChangeOffset(ref Rect area) =>
        area = area with { Y = area.Y + BottomRatioOffset, Height = area.Height + TopRatioOffset - BottomRatioOffset };
}
