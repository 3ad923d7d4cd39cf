using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Dovudaz;

/// <summary>Difficulty at which a level is played. Affects the colors of new pieces.</summary>
[JsonConverter(typeof(DynamicDifficultyConverter))]
public readonly record struct DynamicDifficulty(int Value)
{
    public const int MIN = 1;
    public const int CENTER = 2;
    public const int MAX = 3;

    public static readonly DynamicDifficulty EASY = new(MIN);
    public static readonly DynamicDifficulty NORMAL = new(CENTER);
    public static readonly DynamicDifficulty HARD = new(MAX);

    /// <summary>Clamps the value to the existing difficulties.</summary>
    public static explicit operator DynamicDifficulty(int value) => new(Math.Clamp(value, MIN, MAX));

    public static explicit operator int(DynamicDifficulty difficulty) => difficulty.Value;

    public override string ToString() => $"[DynamicDifficulty: {Value}]";
}

/// <summary>Stores a difficulty as a number, also in dictionary keys.</summary>
public sealed class DynamicDifficultyConverter : JsonConverter<DynamicDifficulty>
{
    public override DynamicDifficulty Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        (DynamicDifficulty)reader.GetInt32();

    public override DynamicDifficulty ReadAsPropertyName(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        int.TryParse(reader.GetString(), CultureInfo.InvariantCulture, out var value)
            ? (DynamicDifficulty)value
            : throw new JsonException("A difficulty must be a number.");

    public override void Write(Utf8JsonWriter writer, DynamicDifficulty value, JsonSerializerOptions options) => writer.WriteNumberValue((int)value);

    public override void WriteAsPropertyName(Utf8JsonWriter writer, DynamicDifficulty value, JsonSerializerOptions options) =>
        writer.WritePropertyName(value.Value.ToString(CultureInfo.InvariantCulture));
}
