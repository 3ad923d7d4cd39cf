namespace VelModule.Core;

/// <summary>Fields of a line, and the whole line as it was last read or written.</summary>
public sealed class CsvRow : List<string>
{
    public string LineText { get; set; } = "";
}
