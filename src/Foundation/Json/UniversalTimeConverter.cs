using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace VelModule.SimpleJsonBase;

/// <summary>Writes dates in UTC and whole seconds. Dates without a time zone are written unchanged, without "Z".</summary>
internal sealed class UniversalTimeConverter : JsonConverter<DateTime>
{
    public override DateTime Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        reader.GetDateTime();

    public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options)
    {
        if (value.Kind == DateTimeKind.Local) value = value.ToUniversalTime();
        var zone = value.Kind == DateTimeKind.Utc ? "Z" : "";
        writer.WriteStringValue(value.ToString("s", CultureInfo.InvariantCulture) + zone);
    }
}
