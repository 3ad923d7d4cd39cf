using VelModule.Utility;

namespace VelModule.Badge;

/// <summary>What badges mean.</summary>
public sealed class BadgeType(int val, string name) : EnumAlt<BadgeType>(val, name)
{
    /// <summary>Something waits for the player.</summary>
    public static readonly BadgeType RedDot = new(1, "RedDot");
}
