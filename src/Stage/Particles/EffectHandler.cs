using System.Numerics;
using VelModule.TWPool;
using VovUzorudid.Diagnostics;

namespace Coppermere.Stage;

/// <summary>An effect that plays once and then returns to the pool.</summary>
/// <param name="effectSecond">Duration in seconds; 0 to play until <see cref="DestroyEffect"/> is called.</param>
public sealed class EffectHandler(float effectSecond = 1) : Recycler
{
    private static readonly HashSet<string> Missing = [];

    private Func<Vector2?>? _getPlace;

    /// <summary>Starts the effect with this template name. Returns null if there is none.</summary>
    /// <param name="parent">The effect moves with this thing.</param>
    /// <param name="position">Relative to the parent.</param>
    public static EffectHandler? CreateEffect(string name, Thing? parent = null, Vector2 position = default)
    {
        if (World.Current.Templates.Find(name) is null)
        {
            if (Missing.Add(name)) Debugger.Warning($"There is no effect \"{name}\".");
            return null;
        }

        if (Pool.GetItem<EffectHandler>(name, parent) is not { } effect) return null;
        (effect.Thing.Position, effect.Thing.Scale, effect.Thing.Angle) = (position, Vector2.One, 0);
        return effect;
    }

    /// <summary>Returns the effect to the pool early. Does nothing if it is there already.</summary>
    public void DestroyEffect() => Pool.AbandonImmediate(Thing);

    /// <summary>Keeps the effect at a place that moves.</summary>
    /// <param name="place">Returns the place in world coordinates, or null to leave the effect at its last position.</param>
    public void Follow(Func<Vector2?> place) => _getPlace = place;

    protected override void OnEnabled()
    {
        _getPlace = null;
        if (effectSecond > 0) EndLater().Forget();
    }

    protected override void OnLateUpdate()
    {
        if (_getPlace?.Invoke() is { } place) Thing.WorldPosition = place;
        else _getPlace = null;
    }

    private async Task EndLater()
    {
        await Wait.Seconds(effectSecond, WhileLive);
        DestroyEffect();
    }
}
