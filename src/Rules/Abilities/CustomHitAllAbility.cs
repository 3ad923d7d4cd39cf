namespace Custom;

/// <summary>Hits the whole board. The type names the cause.</summary>
public sealed class CustomHitAllAbility(CustomHitAllAbility.Type type) : HitAllAbility
{
    public enum Type
    {
        /// <summary>A completed large object.</summary>
        HIT_ALL = 101,

        /// <summary>Two merged rainbows.</summary>
        RAINBOW_DOUBLE = 102,
    }

    public Type CustomType => type;
}
