using System.Numerics;
using Coppermere.Stage;

namespace VelModule.Utility;

/// <summary>
/// Keeps the thing's box on the part of the screen on which all can be seen and reached. On a desktop that is the whole window;
/// the extensions beside it know better.
/// </summary>
public sealed class ExtensibleSafeArea : Trait
{
    private const float Notch = 0.05f; // of the height, at the top and at the bottom

    private AbstractSafeAreaExtension[] _extensions = [];

    /// <summary>To see what a phone with a notch would show.</summary>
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
        var cut = FakeNotch ? Notch * screen.Y : 0;
        var area = new Rect(0, cut, screen.X, screen.Y - 2 * cut);
        foreach (var extension in _extensions) extension.ChangeSafeAreaInPixel(ref area);
        area = new(area.X / screen.X, area.Y / screen.Y, area.Width / screen.X, area.Height / screen.Y);
        foreach (var extension in _extensions) extension.ChangeSafeAreaInRatio(ref area);
        if (Thing.Box is not { } box) return;
        (box.AnchorMin, box.AnchorMax) = (new(area.X, area.Y), new Vector2(area.Right, area.Top));
    }
}
