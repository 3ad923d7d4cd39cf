using VelModule.Utility;

namespace VelModule.Badge;

public sealed class BadgeType(int val, string name) : EnumAlt<BadgeType>(val, name)
{
    /// <summary>Red dot on a button: something new waits for the player.</summary>
    public static readonly BadgeType RedDot = new(1, "RedDot");
}
