using VelModule.Utility;

namespace VelModule.Badge;

/// <summary>Content of badges that don't show a number: nothing, or an exclamation mark.</summary>
public sealed class BadgeSize(int val, string name) : EnumAlt<BadgeSize>(val, name)
{
    public static readonly BadgeSize Medium = new(1, "Medium");

    public static readonly BadgeSize MediumWithExclamationMark = new(2, "MediumWithExclamationMark");
}
