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

    /// <summary>Fills the row from the next line. False where the table ends: at an empty line, or with the file.</summary>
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
}
