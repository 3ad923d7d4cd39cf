using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Moves a button's shadows closer to it while it is pressed, as if the button came nearer to the ground.</summary>
/// <param name="shadows">Things behind the button, at their normal distance from it.</param>
public sealed class SelectableEffectShadow(params IReadOnlyList<Thing> shadows) : Trait
{
    private readonly Vector2[] _baseDistances = [.. shadows.Select(shadow => shadow.Position)];
    private float _share = 1; // current distance of the shadows from the button, relative to the normal one

    /// <summary>Seconds in which the shadows move all the way to the button, or all the way back.</summary>
    public float FadeDuration { get; init; } = 0.1f;

    /// <summary>Moves the shadows back to their normal distance immediately.</summary>
    public void ResetDistance() => Show(1);

    protected override void OnEnabled() => ResetDistance();

    protected override void OnUpdate()
    {
        var target = Thing.Find<Button>()?.Look == ButtonLook.Pressed ? 0 : 1;
        if (_share == target) return;
        var step = FadeDuration > 0 ? Clock.Delta / FadeDuration : 1;
        Show(target == 0 ? Math.Max(0, _share - step) : Math.Min(1, _share + step));
    }

    private void Show(float share)
    {
        _share = share;
        for (var i = 0; i < shadows.Count; i++) shadows[i].Position = _baseDistances[i] * share;
    }
}
