namespace VelModule.Core;

/// <summary>Writes tables that <see cref="CsvFileReader"/> reads back unchanged, a row to each line.</summary>
public sealed class CsvFileWriter : StreamWriter
{
    public CsvFileWriter(Stream stream)
        : base(stream)
    {
    }

    public CsvFileWriter(string path)
        : base(path)
    {
    }

    public void WriteRow(IReadOnlyList<string> row)
    {
        var onlyEmptyField = row is [""]; // would look like a row without fields
        WriteLine(onlyEmptyField ? "\"\"" : string.Join(',', row.Select(Escape)));
    }

    private static string Escape(string field)
    {
        field = field.Replace(@"\", @"\\").Replace("\n", @"\n").Replace("\r", @"\r");
        return field.AsSpan().ContainsAny('"', ',') ? $"\"{field.Replace("\"", "\"\"")}\"" : field;
    }
}
