using System.Text.Json;

namespace VelModule.GoogleSpreadSheet;

#pragma warning disable IDE1006 // these are the names in the answer
/// <summary>What the spreadsheet service answers.</summary>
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

    /// <summary><see cref="Failed"/> if nothing has come of it; why stands in the message.</summary>
    public string? result { get; init; }
    public string? msg { get; init; }

    /// <summary>A number, a list or a table too is a text here.</summary>
    public string? value { get; init; }
}
