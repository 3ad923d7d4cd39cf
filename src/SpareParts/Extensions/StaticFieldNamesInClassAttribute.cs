using System.Reflection;

namespace VelModule.Utility;

/// <summary>Tells an editor that a text must be one of the field names of a class.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class StaticFieldNamesInClassAttribute(Type type) : Attribute
{
    public IReadOnlyList<string> FieldNames { get; } = [.. type.GetFields(BindingFlags.Public | BindingFlags.Static).Select(field => field.Name)];
}
