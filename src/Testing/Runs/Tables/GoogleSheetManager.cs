/*
 * Performs each operation on a sheet with one form-encoded POST request and turns the answer into
 * .NET values. The public methods choose an order name and its fields; Post builds the form, sends
 * it and unwraps the GoogleData answer. Tables, rows and name lists are JSON text inside that JSON
 * answer, so Read parses them in a second step. The object holds nothing but the document's id, so
 * no call depends on an earlier one.
 */
using System.Globalization;
using System.Text.Json;
using VelModule.Network;
using Settings = VelModule.ConfigurationSystem.Configuration;

namespace VelModule.GoogleSpreadSheet;

/// <summary>
/// Client for one document of the spreadsheet service. Rows and columns are numbered from 1. Errors and timeouts throw an
/// <see cref="HttpRequestException"/>.
/// </summary>
public sealed class GoogleSheetManager(string sheetId)
{
    /// <summary>Settings key of the service's address. The default address is handled by <see cref="LocalSheets"/>.</summary>
    public const string AddressKey = "GoogleSheet_WebAppUrl";

    private const string DefaultAddress = "https://sheets.coppermere.invalid/exec";
    private const float Timeout = 15; // seconds

    private static readonly Dictionary<string, string> Headers = new() { ["Content-Type"] = "application/x-www-form-urlencoded" };

    /// <summary>
    /// The width comes before the height, here and in Post, although the result is indexed by row
    /// first. Null means that the answer had no value.
    /// </summary>
    public async Task<string?[][]?> GetRange(string sheetName, int row, int col, int width, int height) =>
        Read<string?[][]>(await Post("getRange", sheetName, row, col, width, height));

    public async Task<string?[]?> GetRow(string sheetName, int row, int col, int width) => Read<string?[]>(await Post("getRow", sheetName, row, col, width));

    public async Task<string?[]?> GetColumn(string sheetName, int row, int col, int height) =>
        Read<string?[]>(await Post("getCol", sheetName, row, col, height: height));

    /// <param name="row">Row of the first cell.</param>
    /// <param name="col">Column of the first cell.</param>
    /// <param name="values">Cells by row and column.</param>
    public Task<GoogleData> SetRange(string sheetName, int row, int col, string?[][] values) =>
        Post("setRange", sheetName, row, col, value: JsonSerializer.Serialize(values));

    public Task<GoogleData> SetRow(string sheetName, int row, int col, string?[] values) =>
        Post("setRow", sheetName, row, col, value: JsonSerializer.Serialize(values));

    public Task<GoogleData> SetColumn(string sheetName, int row, int col, string?[] values) =>
        Post("setCol", sheetName, row, col, value: JsonSerializer.Serialize(values));

    public Task<GoogleData> SetColor(string sheetName, int row, int col, int width, int height, string color) =>
        Post("setColor", sheetName, row, col, width, height, color);

    public Task<GoogleData> SetValue(string sheetName, int row, int col, string value) => Post("setValue", sheetName, row, col, value: value);

    /// <summary>
    /// The cell is in the value field of the answer as plain text, not as JSON, so it doesn't go
    /// through Read.
    /// </summary>
    public Task<GoogleData> GetValue(string sheetName, int row, int col) => Post("getValue", sheetName, row, col);

    public Task<GoogleData> CreateSheet(string sheetName) => Post("createSheet", sheetName);

    public Task<GoogleData> CreateSheetIfNotExist(string sheetName) => Post("createSheetIfNotExist", sheetName);

    public Task<GoogleData> DeleteSheetIfExist(string sheetName) => Post("deleteSheetIfExist", sheetName);

    public async Task<bool> HasSheet(string sheetName) =>
        bool.TryParse((await Post("hasSheet", sheetName)).value, out var has) ? has : throw new HttpRequestException("The answer isn't a boolean.");

    /// <summary>Returns the number of the last row that isn't empty.</summary>
    public async Task<int> GetLastRow(string sheetName) =>
        int.TryParse((await Post("getLastRow", sheetName)).value, CultureInfo.InvariantCulture, out var row)
            ? row
            : throw new HttpRequestException("The answer isn't a number.");

    /// <summary>
    /// An empty sheet has the last row 0, which gives 1. Gaps further up aren't found: if rows 1
    /// and 3 are filled, the result is 4.
    /// </summary>
    public async Task<int> GetFirstEmptyRow(string sheetName) => await GetLastRow(sheetName) + 1;

    public async Task<string?[][]?> GetDataRange(string sheetName) => Read<string?[][]>(await Post("getDataRange", sheetName));

    public async Task<string[]?> GetSheetNames() => Read<string[]>(await Post("getSheetNames", null));

    /// <summary>
    /// A missing value is a valid answer and gives null, whereas a value that consists of the JSON
    /// word null throws in Parse.
    /// </summary>
    private static T? Read<T>(GoogleData answer) where T : class => string.IsNullOrEmpty(answer.value) ? null : Parse<T>(answer.value);

    /// <summary>
    /// Turns malformed JSON into an HttpRequestException, so that callers have one exception type
    /// to handle. Empty text ends up there too, because it isn't valid JSON.
    /// </summary>
    private static T Parse<T>(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, GoogleData.Json) ?? throw new HttpRequestException("The answer is empty.");
        }
        catch (JsonException error)
        {
            throw new HttpRequestException($"The answer can't be read: {error.Message}", error);
        }
    }

    private async Task<GoogleData> Post(string order, string? sheetName, int row = 0, int col = 0, int width = 0, int height = 0, string? value = null)
    {
        var form = new List<string> { Field("order", order), Field("sheetId", sheetId) };
        if (sheetName is not null) form.Add(Field("sheetName", sheetName));
        // Zero stands for a field that the order doesn't use, which works because rows and columns
        // start at 1. A 0 from a caller is left out as well, and LocalSheets then rejects an order
        // that needs the number.
        foreach (var (name, number) in (ReadOnlySpan<(string, int)>)[("row", row), ("col", col), ("width", width), ("height", height)])
            if (number != 0) form.Add(Field(name, number.ToString(CultureInfo.InvariantCulture)));
        if (value is not null) form.Add(Field("value", value));

        var address = Settings.Current.Get(AddressKey, DefaultAddress);
        var (error, text) = await WebRequestHelper.Post(address, string.Join('&', form), Timeout, Headers);
        if (!error.IsOk) throw new HttpRequestException(error.Text);
        var answer = Parse<GoogleData>(text ?? "");
        // The service reports its own errors inside a response that arrived properly, so this
        // check is needed in addition to the one for the transfer.
        return answer.result == GoogleData.Failed ? throw new HttpRequestException(answer.msg) : answer;
    }

    /// <summary>
    /// Escaping keeps the text of a cell from splitting the form: a&amp;b=c is sent as a%26b%3Dc.
    /// The name is inserted unchanged, so it must not need escaping.
    /// </summary>
    private static string Field(string name, string value) => $"{name}={Uri.EscapeDataString(value)}";
}
