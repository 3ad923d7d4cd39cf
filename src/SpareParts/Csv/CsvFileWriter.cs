namespace VelModule.Core;

/// <summary>Writes tables for a <see cref="CsvFileReader"/>, one row per line. All line breaks are read back as line feeds.</summary>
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
        var onlyEmptyField = row is [""]; // written as "", because an empty line would end the table
        var line = onlyEmptyField ? "\"\"" : string.Join(',', row.Select(Escape)).ReplaceLineEndings(@"\n");
        if (row is CsvRow csv) csv.LineText = line;
        WriteLine(line);
    }

    private static string Escape(string field) =>
        field.AsSpan().ContainsAny('"', ',') ? $"\"{field.Replace("\"", "\"\"")}\"" : field;
}
