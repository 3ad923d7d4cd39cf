using System.ComponentModel;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace VelModule.SimpleJsonBase;

/// <summary>
/// JSON format of the servers: members under their declared names, enumerations as names, without null and empty
/// strings. Includes fields and writable properties. Invalid JSON throws a <see cref="JsonException"/>.
/// </summary>
public sealed class DefaultSimpleJsonSerializer : ISimpleJsonSerializer
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        Converters = { new JsonStringEnumConverter(), new UniversalTimeConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LeaveOutDefaults } },
    };

    /// <summary>Makes this the serializer of <see cref="SimpleJsonConverter"/>.</summary>
    public static void Initialize() => SimpleJsonConverter.Serializer = new DefaultSimpleJsonSerializer();

    public string Serialize(object? o) => JsonSerializer.Serialize(o, Options);

    public T? Deserialize<T>(string jsonString) => JsonSerializer.Deserialize<T>(jsonString, Options);

    // Leaves out empty strings. A member with a DefaultValueAttribute is left out if it has that value instead.
    private static void LeaveOutDefaults(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
        {
            if (member.AttributeProvider?.GetCustomAttributes(typeof(DefaultValueAttribute), inherit: true) is [DefaultValueAttribute attribute])
                member.ShouldSerialize = (_, value) => value is not null && !Equals(value, attribute.Value);
            else if (member.PropertyType == typeof(string) && member.Set is not null)
                member.ShouldSerialize = (_, text) => text is string { Length: > 0 };
        }
    }
}
