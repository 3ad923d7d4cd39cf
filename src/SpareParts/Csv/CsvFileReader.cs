using System.Text;

namespace VelModule.Core;

/// <summary>Reads tables of comma-separated values, one row per line.</summary>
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

    /// <summary>
    /// Reads the next line into the row. Returns false at the end of the table, which is an empty line or the end of the file. If the
    /// last field of a line is empty, the row doesn't contain it.
    /// </summary>
    public bool ReadRow(List<string> row)
    {
        if (ReadLine() is not { Length: > 0 } line) return false;

        row.Clear();
        line = line.Replace(@"\n", "\n");
        if (row is CsvRow csv) csv.LineText = line;
        for (var start = 0; start < line.Length;)
        {
            var quoted = line[start] == '"' ? ReadQuoted(line, ref start) : null;
            var end = line.IndexOf(',', start);
            if (end < 0) end = line.Length;
            row.Add(quoted ?? line[start..end]);
            start = end + 1;
        }

        return true;
    }

    // Reads a quoted field. Moves the position behind the closing quote, or to the end of the line if there is none.
    private static string ReadQuoted(string line, ref int position)
    {
        var field = new StringBuilder();
        for (position++; position < line.Length; position++)
        {
            if (line[position] == '"' && (++position == line.Length || line[position] != '"')) break;
            field.Append(line[position]);
        }

        return field.ToString();
    }
}
