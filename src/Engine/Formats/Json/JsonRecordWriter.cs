using System.Buffers;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using VelModule.Records;

namespace Dovudaz.JsonSerializer;

/// <summary>Writes records as JSON objects. A payload is a string that contains another JSON object.</summary>
public sealed class JsonRecordWriter(Utf8JsonWriter json) : IRecordWriter
{
    private static readonly JsonWriterOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, NewLine = "\n" };

    public bool HasNames => true;

    /// <param name="isIndented">Uses a line per value, so that files can be compared.</param>
    public static string Write(Action<IRecordWriter> writeRecord, bool isIndented = false)
    {
        var buffer = new ArrayBufferWriter<byte>();
        using var json = new Utf8JsonWriter(buffer, Options with { Indented = isIndented });
        writeRecord(new JsonRecordWriter(json));
        json.Flush();
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    public IRecordWriter WriteName(string name)
    {
        json.WritePropertyName(name);
        return this;
    }

    public void Int(int value) => json.WriteNumberValue(value);

    public void Bool(bool value) => json.WriteBooleanValue(value);

    // Floats always have a decimal point or an exponent, to distinguish them from integers.
    public void Float(float value)
    {
        var text = value.ToString("R", CultureInfo.InvariantCulture);
        json.WriteRawValue(text.AsSpan().IndexOfAny(".E") < 0 ? text + ".0" : text);
    }

    public void Enum(Enum value) => json.WriteNumberValue((int)(object)value);

    public void Text(string? value) => json.WriteStringValue(value);

    public void Ints(IReadOnlyList<int>? values) => List(values, Int);

    public void Bools(IReadOnlyList<bool>? values) => List(values, Bool);

    public void Record(Action writeItems)
    {
        json.WriteStartObject();
        writeItems();
        json.WriteEndObject();
    }

    public void List<T>(IReadOnlyList<T>? values, Action<T> write)
    {
        if (values is null)
        {
            json.WriteNullValue();
            return;
        }

        json.WriteStartArray();
        foreach (var value in values) write(value);
        json.WriteEndArray();
    }

    public void Payload(Action<IRecordWriter>? writeRecord) => Text(writeRecord is null ? null : Write(writeRecord));
}
