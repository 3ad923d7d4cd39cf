using System.Text;

namespace VelModule.Core;

/// <summary>Reads tables of comma-separated texts, a row from each line.</summary>
public sealed class CsvFileReader : StreamReader
{
    public CsvFileReader(Stream stream)
        : base(stream)
    {
    }

    public CsvFileReader(string path)
        : base(path)
    {
    }

    /// <summary>Fills the row from the next line; an empty line is a row without fields. False at the end.</summary>
    public bool ReadRow(List<string> row)
    {
        if (ReadLine() is not { } line) return false;

        row.Clear();
        if (line.Length == 0) return true;

        for (var start = 0; start <= line.Length;)
        {
            var quoted = start < line.Length && line[start] == '"';
            var field = quoted ? ReadQuoted(line, ref start) : "";
            var end = line.IndexOf(',', start);
            if (end < 0) end = line.Length;
            row.Add(Unescape(quoted ? field : line[start..end]));
            start = end + 1;
        }

        return true;
    }

    // Leaves the place behind the closing quote, or at the end of the line where there is none.
    private static string ReadQuoted(string line, ref int place)
    {
        var field = new StringBuilder();
        for (place++; place < line.Length; place++)
        {
            if (line[place] == '"' && (++place == line.Length || line[place] != '"')) break;
            field.Append(line[place]);
        }

        return field.ToString();
    }

    private static string Unescape(string field)
    {
        if (!field.Contains('\\')) return field;

        var text = new StringBuilder();
        for (var i = 0; i < field.Length; i++)
        {
            char? meant = i + 1 < field.Length && field[i] == '\\'
                ? field[i + 1] switch { 'n' => '\n', 'r' => '\r', '\\' => '\\', _ => null }
                : null;
            text.Append(meant ?? field[i]);
            if (meant is not null) i++;
        }

        return text.ToString();
    }
}
