using System.Reflection;

namespace VelModule.Utility;

/// <summary>Tells an editor that a text is one of the names that a class lists.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class StaticFieldNamesInClassAttribute(Type type) : Attribute
{
    public IReadOnlyList<string> FieldNames { get; } = [.. type.GetFields(BindingFlags.Public | BindingFlags.Static).Select(field => field.Name)];
}
