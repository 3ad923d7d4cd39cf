using Coppermere.Stage;

namespace VelModule.Utility;

/// <summary>Gives back some of the space that the notch of certain phones takes.</summary>
public sealed class IosNotchOffsetSafeAreaExtension : AbstractSafeAreaExtension
{
    /// <summary>Distance by which the edge moves up, as a share of the screen's height.</summary>
    public float TopRatioOffset { get; init; }

    /// <inheritdoc cref="TopRatioOffset"/>
    public float BottomRatioOffset { get; init; }

    /// <summary>Simulates such a phone. Desktops have no notch.</summary>
    public bool FakeDevice { get; init; }

    public override bool NeedUpdate() => false;

    public override void ChangeSafeAreaInRatio(ref Rect area)
    {
        if (FakeDevice) ChangeOffset(ref area);
    }

    public void ChangeOffset(ref Rect area) =>
        area = area with { Y = area.Y + BottomRatioOffset, Height = area.Height + TopRatioOffset - BottomRatioOffset };
}
