namespace Dovudaz;

/// <summary>Plays an effect once.</summary>
public static class DefaultEffect
{
    /// <param name="effectName">Of its template.</param>
    /// <param name="effectPosition">In the world.</param>
    /// <returns>To be turned or moved; null where there is none of that name.</returns>
    public static EffectHandler? Play(string effectName, Vector2 effectPosition)
    {
        var effect = EffectHandler.CreateEffect(effectName);
        if (effect is not null) effect.Thing.WorldPosition = effectPosition;
        return effect;
    }
}
