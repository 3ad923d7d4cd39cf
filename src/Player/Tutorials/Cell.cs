using System.Text.Json;
using System.Text.Json.Serialization;

namespace Custom;

/// <summary>A cell of the board. (0, 0) is at the lower left.</summary>
public readonly record struct Cell(int X, int Y);

/// <summary>Reads a JSON list, or the short form of designers: "01//4" is columns 0 and 1 of the lowest row, and column 4 of the third.</summary>
internal sealed class CellsConverter : JsonConverter<IReadOnlyList<Cell>>
{
    public override IReadOnlyList<Cell> Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
        reader.TokenType == JsonTokenType.String ? Read(reader.GetString()!) : JsonSerializer.Deserialize<Cell[]>(ref reader, options) ?? [];

    public override void Write(Utf8JsonWriter writer, IReadOnlyList<Cell> value, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, value, options);

    private static Cell[] Read(string rows) => [.. rows.Split('/').SelectMany((row, y) => row.Select(column => new Cell(column - '0', y)))];
}
