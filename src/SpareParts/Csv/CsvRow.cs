namespace VelModule.Core;

/// <summary>The fields of a line, and the line itself as it was read or written last.</summary>
public sealed class CsvRow : List<string>
{
    public string LineText { get; set; } = "";
}
