using System.Numerics;
using Coppermere.Stage;

namespace VelModule.Utility;

/// <summary>
/// Keeps the thing's box inside the safe area, the part of the screen where everything can be seen and reached. On a desktop
/// that is the whole window, unless extensions on the same thing change it.
/// </summary>
public sealed class ExtensibleSafeArea : Trait
{
    private const float Notch = 0.05f; // height of the simulated notch at both the top and the bottom, as a share of the screen's height

    private AbstractSafeAreaExtension[] _extensions = [];

    /// <summary>Leaves out a strip at the top and at the bottom, as on a phone with a notch.</summary>
    public bool FakeNotch { get; init; }

    protected override void OnStarted()
    {
        _extensions = [.. Thing.Traits.OfType<AbstractSafeAreaExtension>()];
        Fit();
    }

    protected override void OnUpdate()
    {
        if (Array.Exists(_extensions, extension => extension.NeedUpdate())) Fit();
    }

    private void Fit()
    {
        var screen = World.Screen * Picture.PerWorldUnit;
        var notch = FakeNotch ? Notch * screen.Y : 0;
        var area = new Rect(0, notch, screen.X, screen.Y - 2 * notch);
        foreach (var extension in _extensions) extension.ChangeSafeAreaInPixel(ref area);
        area = new(area.X / screen.X, area.Y / screen.Y, area.Width / screen.X, area.Height / screen.Y);
        foreach (var extension in _extensions) extension.ChangeSafeAreaInRatio(ref area);
        if (Thing.Box is not { } box) return;
        (box.AnchorMin, box.AnchorMax) = (new(area.X, area.Y), new Vector2(area.Right, area.Top));
    }
}
