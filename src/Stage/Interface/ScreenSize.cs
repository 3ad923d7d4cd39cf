using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Keeps the thing's box as high as the screen, whatever the window's shape, and as wide too if it shall be.</summary>
public sealed class ScreenSize(bool isWide = false) : Trait
{
    protected override void OnEnabled() => Fit();

    protected override void OnUpdate() => Fit();

    private void Fit()
    {
        var screen = World.Screen * Picture.PerWorldUnit;
        Thing.Box!.Size = isWide ? screen : new(Thing.Box.Size.X, screen.Y);
    }
}
