namespace Custom;

/// <summary>Hits the whole board, and tells what has set it off.</summary>
public sealed class CustomHitAllAbility(CustomHitAllAbility.Type type) : HitAllAbility
{
    public enum Type
    {
        /// <summary>A large object that is complete.</summary>
        HIT_ALL = 101,

        /// <summary>Two rainbows brought together.</summary>
        RAINBOW_DOUBLE = 102,
    }

    public Type CustomType => type;
}
