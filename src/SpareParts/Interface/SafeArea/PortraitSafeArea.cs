using System.Numerics;
using Coppermere.Stage;

namespace VelModule.Utility;

/// <summary>Limits the safe area of a wide window to a band in the middle.</summary>
public sealed class PortraitSafeArea : AbstractSafeAreaExtension
{
    private Vector2 _previous;

    /// <summary>Together with <see cref="MaxScreenHeight"/>, the widest allowed aspect ratio.</summary>
    public float MaxScreenWidth { get; init; } = 3;

    public float MaxScreenHeight { get; init; } = 4;

    public override bool NeedUpdate()
    {
        var isChanged = _previous != World.Screen;
        _previous = World.Screen;
        return isChanged;
    }

    public override void ChangeSafeAreaInRatio(ref Rect area)
    {
        var (aspect, limit) = (World.Screen.X / World.Screen.Y, MaxScreenWidth / MaxScreenHeight);
        if (aspect <= limit) return;
        var excess = (aspect - limit) / aspect;
        area = area with { X = area.X + excess / 2, Width = area.Width - excess };
    }
}
