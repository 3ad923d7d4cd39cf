using System.Numerics;

namespace Coppermere.Stage;

/// <summary>While the button beside it is pressed, its shadows shrink below it, as if it came nearer to the ground.</summary>
/// <param name="shadows">Things behind the button, each at its distance from it.</param>
public sealed class SelectableEffectShadow(params IReadOnlyList<Thing> shadows) : Trait
{
    private readonly Vector2[] _baseDistances = [.. shadows.Select(shadow => shadow.Position)];
    private float _share = 1; // of the distance

    /// <summary>Seconds for the whole way.</summary>
    public float FadeDuration { get; init; } = 0.1f;

    /// <summary>As if nobody had ever pressed the button.</summary>
    public void ResetDistance() => Show(1);

    protected override void OnEnabled() => ResetDistance();

    protected override void OnUpdate()
    {
        var wanted = Thing.Find<Button>()?.Look == ButtonLook.Pressed ? 0 : 1;
        if (_share == wanted) return;
        var step = FadeDuration > 0 ? Clock.Delta / FadeDuration : 1;
        Show(wanted == 0 ? Math.Max(0, _share - step) : Math.Min(1, _share + step));
    }

    private void Show(float share)
    {
        _share = share;
        for (var i = 0; i < shadows.Count; i++) shadows[i].Position = _baseDistances[i] * share;
    }
}
