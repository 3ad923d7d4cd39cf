namespace Coppermere.Stage;

/// <summary>Keeps the thing's box as tall as the screen, as wide, or both, when the window changes its size.</summary>
public sealed class ScreenFitter(bool isWide = false, bool isTall = true) : Trait
{
    protected override void OnEnabled() => Fit();

    protected override void OnUpdate() => Fit();

    private void Fit()
    {
        var (screen, size) = (World.Screen * Picture.PerWorldUnit, Thing.Box!.Size);
        Thing.Box.Size = new(isWide ? screen.X : size.X, isTall ? screen.Y : size.Y);
    }
}
