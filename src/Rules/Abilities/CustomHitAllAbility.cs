namespace Custom;

/// <summary>Ability that hits the whole board. The type says what has caused it.</summary>
public sealed class CustomHitAllAbility(CustomHitAllAbility.Type type) : HitAllAbility
{
    public enum Type
    {
        /// <summary>A watermelon (<see cref="CustomHitAllPiece"/>) was destroyed.</summary>
        HIT_ALL = 101,

        /// <summary>Two rainbows were merged.</summary>
        RAINBOW_DOUBLE = 102,
    }

    public Type CustomType => type;
}
