using System.Globalization;
using System.Text;

namespace VelModule.GoogleSpreadSheet;

/// <summary>Tables as every spreadsheet program reads them: a line a row, with commas between the cells.</summary>
public static class Csv
{
    private const char Quote = '"';

    /// <summary>Ends the line, too.</summary>
    public static string Print(IEnumerable<string?> row) => string.Join(',', row.Select(Print)) + "\n";

    public static string Print(IEnumerable<IEnumerable<string?>> rows) => string.Concat(rows.Select(Print));

    public static List<List<string>> Read(string text) => Read(text, out _);

    /// <summary>Some programs put semicolons between the cells: then the first line has more of these.</summary>
    /// <param name="text">The text of the whole file.</param>
    /// <param name="whole">How much of the text is whole rows. Behind it lies what was being written when the power went.</param>
    public static List<List<string>> Read(string text, out int whole)
    {
        var heading = text.AsSpan(0, text.IndexOf('\n') is >= 0 and var end ? end : text.Length);
        var comma = heading.Count(';') > heading.Count(',') ? ';' : ',';
        var (rows, row, cell, isQuoted) = (new List<List<string>>(), new List<string>(), new StringBuilder(), false);
        whole = 0;
        for (var i = 0; i < text.Length; i++)
        {
            var letter = text[i];
            if (letter == Quote && isQuoted && i + 1 < text.Length && text[i + 1] == Quote) cell.Append(text[i++]);
            else if (letter == Quote) isQuoted = !isQuoted;
            else if (isQuoted) cell.Append(letter);
            else if (letter == comma) EndCell();
            else if (letter == '\n') EndRow(i + 1, out whole);
            else if (letter != '\r') cell.Append(letter);
        }

        // Programs may leave out the last end of line. A row that is shorter than the first has been cut off.
        if (!isQuoted && whole < text.Length && row.Count + 1 >= (rows is [var first, ..] ? first.Count : 1)) EndRow(text.Length, out whole);
        return rows;

        void EndCell()
        {
            row.Add(cell.ToString());
            cell.Clear();
        }

        void EndRow(int place, out int whole)
        {
            EndCell();
            rows.Add(row);
            row = [];
            whole = place;
        }
    }

    /// <summary>With a point or, as many countries write it, a comma before its fraction; null for anything else.</summary>
    public static float? Number(string cell) =>
        float.TryParse(cell.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : null;

    private static string Print(string? cell) =>
        cell is null ? "" : cell.AsSpan().IndexOfAny(",;\"\r\n") < 0 ? cell : $"{Quote}{cell.Replace("\"", "\"\"")}{Quote}";
}
