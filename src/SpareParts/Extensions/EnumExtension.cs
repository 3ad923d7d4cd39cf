namespace VelModule.Utility;

/// <summary>Steps through the members of an enum in a circle. Undefined values come before the first member.</summary>
public static class EnumExtension
{
    public static T NextOrFirst<T>(this T src) where T : struct, Enum
    {
        var members = Enum.GetValues<T>();
        return members[(Array.IndexOf(members, src) + 1) % members.Length];
    }

    public static T PrevOrLast<T>(this T src) where T : struct, Enum
    {
        var members = Enum.GetValues<T>();
        return Array.IndexOf(members, src) is > 0 and var index ? members[index - 1] : members[^1];
    }
}
