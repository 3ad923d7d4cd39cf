using System.Reflection;

namespace Tarnwick;

/// <summary>Accesses members by names that are known only at runtime. Throws if there is no such member.</summary>
public static class ObjectExt
{
    private const BindingFlags AnyField = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public static bool HasProperty(this object src, string propName) => src.GetType().GetProperty(propName) is not null;

    public static T? GetPropValue<T>(this object src, string propName) => (T?)Property(src, propName).GetValue(src);

    public static void SetPropValue<T>(this object src, string propName, T val) => Property(src, propName).SetValue(src, val);

    /// <summary>Sets a public or private field by its name.</summary>
    public static void SetFieldValue<T>(this object src, string fieldName, T val) =>
        (src.GetType().GetField(fieldName, AnyField) ?? throw new MissingFieldException(src.GetType().Name, fieldName)).SetValue(src, val);

    private static PropertyInfo Property(object src, string name) =>
        src.GetType().GetProperty(name) ?? throw new MissingMemberException(src.GetType().Name, name);
}
