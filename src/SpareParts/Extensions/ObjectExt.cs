using System.Reflection;

namespace Tarnwick;

/// <summary>Members whose names are known only when the game runs. What isn't there throws.</summary>
public static class ObjectExt
{
    private const BindingFlags AnyField = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public static bool HasProperty(this object src, string propName) => src.GetType().GetProperty(propName) is not null;

    public static T? GetPropValue<T>(this object src, string propName) => (T?)Property(src, propName).GetValue(src);

    public static void SetPropValue<T>(this object src, string propName, T val) => Property(src, propName).SetValue(src, val);

    /// <summary>Also one that only its class can see.</summary>
    public static void SetFieldValue<T>(this object src, string fieldName, T val) =>
        (src.GetType().GetField(fieldName, AnyField) ?? throw new MissingFieldException(src.GetType().Name, fieldName)).SetValue(src, val);

    private static PropertyInfo Property(object src, string name) =>
        src.GetType().GetProperty(name) ?? throw new MissingMemberException(src.GetType().Name, name);
}
