using System.Text.Json;

namespace VelModule.GoogleSpreadSheet;

#pragma warning disable IDE1006 // the names are those of the JSON fields
/// <summary>Response of the spreadsheet service.</summary>
public sealed record GoogleData
{
    public const string Done = "ok";
    public const string Failed = "error";

    internal static readonly JsonSerializerOptions Json = new();

    public string? sheetId { get; init; }
    public string? sheetName { get; init; }
    public int col { get; init; }
    public int row { get; init; }
    public int width { get; init; }
    public int height { get; init; }
    public string? order { get; init; }

    /// <summary><see cref="Failed"/> after an error; <see cref="msg"/> contains the reason.</summary>
    public string? result { get; init; }
    public string? msg { get; init; }

    /// <summary>Requested cells or number, as text. Numbers and tables are serialized as JSON.</summary>
    public string? value { get; init; }
}
