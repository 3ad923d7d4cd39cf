using System.Globalization;
using System.Text;

namespace VelModule.GoogleSpreadSheet;

/// <summary>Reads and writes CSV files.</summary>
public static class Csv
{
    private const char Quote = '"';

    /// <summary>Returns a row as CSV text that ends with a line break.</summary>
    public static string Print(IEnumerable<string?> row) => string.Join(',', row.Select(Print)) + "\n";

    public static string Print(IEnumerable<IEnumerable<string?>> rows) => string.Concat(rows.Select(Print));

    public static List<List<string>> Read(string text) => Read(text, out _);

    /// <summary>Parses CSV text. If the first line contains more semicolons than commas, semicolons are the separator.</summary>
    /// <param name="completeLength">Length of the text up to the end of the last complete row. The rest was cut off while it was being written.</param>
    public static List<List<string>> Read(string text, out int completeLength)
    {
        var firstLine = text.AsSpan(0, text.IndexOf('\n') is >= 0 and var end ? end : text.Length);
        var separator = firstLine.Count(';') > firstLine.Count(',') ? ';' : ',';
        var rows = new List<List<string>>();
        var row = new List<string>();
        var cell = new StringBuilder();
        var isQuoted = false;
        completeLength = 0;
        for (var i = 0; i < text.Length; i++)
        {
            var character = text[i];
            if (character == Quote && isQuoted && i + 1 < text.Length && text[i + 1] == Quote) cell.Append(text[i++]);
            else if (character == Quote) isQuoted = !isQuoted;
            else if (isQuoted) cell.Append(character);
            else if (character == separator) EndCell();
            else if (character == '\n') EndRow(i + 1, out completeLength);
            else if (character != '\r') cell.Append(character);
        }

        // The last row may lack its line break. If it has fewer cells than the first row, it was cut off.
        if (!isQuoted && completeLength < text.Length && row.Count + 1 >= (rows is [var first, ..] ? first.Count : 1)) EndRow(text.Length, out completeLength);
        return rows;

        void EndCell()
        {
            row.Add(cell.ToString());
            cell.Clear();
        }

        void EndRow(int end, out int completeLength)
        {
            EndCell();
            rows.Add(row);
            row = [];
            completeLength = end;
        }
    }

    /// <summary>Parses a number with a decimal point or comma. Returns null for any other text.</summary>
    public static float? Number(string cell) =>
        float.TryParse(cell.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : null;

    private static string Print(string? cell) =>
        cell is null ? "" : cell.AsSpan().IndexOfAny(",;\"\r\n") < 0 ? cell : $"{Quote}{cell.Replace("\"", "\"\"")}{Quote}";
}
