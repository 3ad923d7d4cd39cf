namespace VelModule.Utility;

/// <summary>Walks the members of an enumeration in a circle. What is no member stands before the first.</summary>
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
        return Array.IndexOf(members, src) is > 0 and var place ? members[place - 1] : members[^1];
    }
}
