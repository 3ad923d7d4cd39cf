/*
 * Carries out the orders of GoogleSheetManager on CSV files. Answer decodes the posted form, finds
 * the handler in _orders and packs its result, or the message of an expected exception, into a
 * GoogleData answer. Handlers locate the file with FileOf; those that work on cells get a
 * SheetFile from Open, which does the reading and writing. A sheet's file must exist before its
 * cells are used, because Open refuses a missing one.
 */
using System.Collections.Specialized;
using System.Globalization;
using System.Text.Json;
using System.Web;
using VelModule.Network;

namespace VelModule.GoogleSpreadSheet;

/// <summary>Local replacement of the spreadsheet service. Each document is a folder, and each sheet is a CSV file in it.</summary>
public sealed class LocalSheets
{
    private const string Extension = ".csv";

    private readonly string _folder;
    /// <summary>
    /// The key is the full path. Keeping the objects lets SheetFile reuse its row counts between
    /// writes instead of parsing the file again. An entry outlives the deletion of its file, but
    /// SheetFile counts again if the length has changed or is 0.
    /// </summary>
    private readonly Dictionary<string, SheetFile> _sheets = [];
    private readonly Dictionary<string, Func<NameValueCollection, object?>> _orders;

    /// <param name="folder">Folder for all documents. It is created with the first sheet.</param>
    public LocalSheets(string folder)
    {
        _folder = folder;
        // Rows, columns and single cells are handled as tables: setCol with the cells a and b
        // writes two rows of one cell, and getRow takes the first row of a block with height 1.
        _orders = new()
        {
            ["getRange"] = form => Block(form, Number(form, "height"), Number(form, "width")),
            ["getRow"] = form => Block(form, 1, Number(form, "width"))[0],
            ["getCol"] = form => Block(form, Number(form, "height"), 1).Select(row => row[0]),
            ["setRange"] = form => Write(form, JsonSerializer.Deserialize<string?[][]>(form["value"]!)!),
            ["setRow"] = form => Write(form, [JsonSerializer.Deserialize<string?[]>(form["value"]!)!]),
            ["setCol"] = form => Write(form, [.. JsonSerializer.Deserialize<string?[]>(form["value"]!)!.Select(cell => new[] { cell })]),
            ["setColor"] = _ => null, // does nothing, because CSV files have no colors
            ["setValue"] = form => Write(form, [[form["value"]]]),
            ["getValue"] = form => Block(form, 1, 1)[0][0],
            ["createSheet"] = form => Has(form) ? throw new InvalidOperationException($"There is a sheet {form["sheetName"]} already.") : Create(form),
            ["createSheetIfNotExist"] = form => Has(form) ? null : Create(form),
            ["deleteSheetIfExist"] = Delete,
            ["hasSheet"] = form => Has(form),
            ["getLastRow"] = form => Open(form).LastRow,
            ["getDataRange"] = form => Open(form).Read(),
            ["getSheetNames"] = form => Directory.Exists(FolderOf(form))
                ? Directory.EnumerateFiles(FolderOf(form), "*" + Extension)
                    .Select(file => Uri.UnescapeDataString(Path.GetFileNameWithoutExtension(file))).Order()
                : Array.Empty<string>(),
        };
    }

    /// <summary>
    /// Names are escaped before the path is put together, so a separator in a name doesn't create
    /// another folder: the sheet a/b is stored as a%2Fb.csv.
    /// </summary>
    public string FileOf(string document, string sheet) => Path.GetFullPath(Path.Combine(_folder, Escape(document), Escape(sheet) + Extension));

    /// <summary>Handles a request. Can be registered as a <see cref="LocalServer"/>.</summary>
    public async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken stop)
    {
        var form = HttpUtility.ParseQueryString(await request.Content!.ReadAsStringAsync(stop));
        var answer = new GoogleData { order = form["order"], sheetId = form["sheetId"], sheetName = form["sheetName"] };
        try
        {
            var order = _orders.GetValueOrDefault(answer.order ?? "") ?? throw new InvalidOperationException($"Unknown order: {answer.order}");
            var value = order(form);
            // A string is sent as it is, so getValue returns a cell without JSON quotes. Null
            // leaves the value out, and other results become JSON, such as 12 or true, which
            // GetLastRow and HasSheet can parse directly.
            answer = answer with { result = GoogleData.Done, value = value as string ?? (value is null ? null : JsonSerializer.Serialize(value)) };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidOperationException or FormatException or JsonException)
        {
            answer = answer with { result = GoogleData.Failed, msg = error.Message };
        }

        return await LocalServers.Text(JsonSerializer.Serialize(answer, GoogleData.Json));
    }

    /// <summary>
    /// A missing field throws too, which is how a 0 that the client left out gets reported.
    /// </summary>
    private static int Number(NameValueCollection form, string name) =>
        int.TryParse(form[name], CultureInfo.InvariantCulture, out var number) && number > 0
            ? number
            : throw new FormatException($"{name} must be a number from 1.");

    // Returns a name for a file or folder. Escapes characters that some systems don't allow, or that could lead out of the folder.
    private static string Escape(string name) =>
        string.Concat(name.Select(letter => char.IsAsciiLetterOrDigit(letter) || " -_#&@+".Contains(letter) ? $"{letter}"
            : char.IsAscii(letter) ? $"%{(int)letter:X2}" : Uri.EscapeDataString($"{letter}")));

    private string FolderOf(NameValueCollection form) => Path.Combine(_folder, Escape(form["sheetId"] ?? ""));

    private string FileOf(NameValueCollection form) => FileOf(form["sheetId"] ?? "", form["sheetName"] ?? "");

    private bool Has(NameValueCollection form) => File.Exists(FileOf(form));

    /// <summary>
    /// Would empty an existing sheet, so the handlers check Has before they call it.
    /// </summary>
    private object? Create(NameValueCollection form)
    {
        Directory.CreateDirectory(FolderOf(form));
        File.WriteAllText(FileOf(form), "");
        return null;
    }

    /// <summary>
    /// Deleting a missing sheet isn't an error. Without the check, File.Delete would throw if the
    /// document's folder doesn't exist.
    /// </summary>
    private object? Delete(NameValueCollection form)
    {
        if (Has(form)) File.Delete(FileOf(form));
        return null;
    }

    private SheetFile Open(NameValueCollection form)
    {
        var path = FileOf(form);
        // Must come before the lookup, because _sheets may still contain an entry for a deleted
        // file.
        if (!File.Exists(path)) throw new InvalidOperationException($"There is no sheet {form["sheetName"]}.");
        return _sheets.TryGetValue(path, out var known) ? known : _sheets[path] = new(path);
    }

    private object? Write(NameValueCollection form, string?[][] cells)
    {
        // SheetFile appends if col is 1 and row is past the stored rows, and otherwise rewrites
        // the file: with 3 rows, row 4 is appended, but a change to row 3 rewrites everything.
        Open(form).Write(Number(form, "row"), Number(form, "col"), cells);
        return null;
    }

    private string[][] Block(NameValueCollection form, int height, int width)
    {
        // Converts numbers from 1 to indexes from 0: row 2 and column 3 give top 1 and left 2.
        var (rows, top, left) = (Open(form).Read(), Number(form, "row") - 1, Number(form, "col") - 1);
        return [.. Enumerable.Range(top, height).Select(y => Enumerable.Range(left, width).Select(x => CellAt(x, y)).ToArray())];

        // Fills up with empty text where the file has fewer rows or cells, so the block has
        // exactly the requested size.
        string CellAt(int x, int y) => rows.ElementAtOrDefault(y)?.ElementAtOrDefault(x) ?? "";
    }
}
