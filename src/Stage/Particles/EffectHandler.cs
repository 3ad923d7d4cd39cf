using System.Numerics;
using VelModule.TWPool;
using VovUzorudid.Diagnostics;

namespace Coppermere.Stage;

/// <summary>An effect that plays once and then goes back to where it was lent from.</summary>
/// <param name="effectSecond">How long it plays; 0: until it is destroyed.</param>
public sealed class EffectHandler(float effectSecond = 1) : Recycler
{
    private static readonly HashSet<string> Missing = [];

    private Func<Vector2?>? _place;

    /// <summary>Plays the template of that name, in the units of its parent. Null when there is none.</summary>
    /// <param name="name">The name of the template.</param>
    /// <param name="parent">It moves with this.</param>
    /// <param name="position">From the middle of its parent.</param>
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

    /// <summary>Ends it early. Once it has gone back, nothing happens.</summary>
    public void DestroyEffect() => Pool.AbandonImmediate(Thing);

    /// <summary>Keeps up with what moves.</summary>
    /// <param name="place">Tells its place in the world; null when it is gone.</param>
    public void Follow(Func<Vector2?> place) => _place = place;

    protected override void OnEnabled()
    {
        _place = null;
        if (effectSecond > 0) EndLater().Forget();
    }

    protected override void OnLateUpdate()
    {
        if (_place?.Invoke() is { } place) Thing.WorldPosition = place;
        else _place = null;
    }

    private async Task EndLater()
    {
        await Wait.Seconds(effectSecond, WhileLive);
        DestroyEffect();
    }
}
