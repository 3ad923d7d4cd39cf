using System.ComponentModel;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace VelModule.SimpleJsonBase;

/// <summary>
/// JSON as the servers expect it: members under their declared names, enumerations as names, no null and no empty text.
/// Fields take part, and properties that can be written. Text that does not read throws a <see cref="JsonException"/>.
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

    /// <summary>From now on it is the one that holds.</summary>
    public static void Initialize() => SimpleJsonConverter.Serializer = new DefaultSimpleJsonSerializer();

    public string Serialize(object? o) => JsonSerializer.Serialize(o, Options);

    public T? Deserialize<T>(string jsonString) => JsonSerializer.Deserialize<T>(jsonString, Options);

    // Empty texts; of members with a mark, what equals that instead.
    private static void LeaveOutDefaults(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
        {
            if (member.AttributeProvider?.GetCustomAttributes(typeof(DefaultValueAttribute), inherit: true) is [DefaultValueAttribute mark])
                member.ShouldSerialize = (_, value) => value is not null && !Equals(value, mark.Value);
            else if (member.PropertyType == typeof(string) && member.Set is not null)
                member.ShouldSerialize = (_, text) => text is string { Length: > 0 };
        }
    }
}
