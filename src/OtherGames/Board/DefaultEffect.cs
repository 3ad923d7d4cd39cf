namespace Dovudaz;

public static class DefaultEffect
{
    /// <param name="effectPosition">World position.</param>
    /// <returns>The effect, which can be rotated or moved. Null if there is no template of this name.</returns>
    public static EffectHandler? Play(string effectName, Vector2 effectPosition)
    {
        var effect = EffectHandler.CreateEffect(effectName);
        if (effect is not null) effect.Thing.WorldPosition = effectPosition;
        return effect;
    }
}
