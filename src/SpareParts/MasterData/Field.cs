namespace Data;

/// <summary>Describes a field that all nodes of a type have in the master data.</summary>
/// <param name="Number">Identifies the field in stored bytes.</param>
/// <param name="Name">Identifies the field in code and text files.</param>
/// <param name="Type">"int", "bool", "float", "text", or the type of a node.</param>
/// <param name="IsMany">The field holds a list.</param>
/// <param name="Initial">Value of an int field that isn't stored.</param>
internal sealed record Field(int Number, string Name, string Type, bool IsMany, int Initial)
{
    /// <summary>Fields by node type and number, read from fields.txt.</summary>
    public static IReadOnlyDictionary<string, SortedList<int, Field>> Table { get; } = ReadTable();

    private static Dictionary<string, SortedList<int, Field>> ReadTable()
    {
        using var text = new StreamReader(typeof(Field).Assembly.GetManifestResourceStream("Data.fields.txt")!);
        var table = new Dictionary<string, SortedList<int, Field>>();
        SortedList<int, Field> fields = [];
        while (text.ReadLine() is { } line)
        {
            if (line.Split(": ") is [var type, var list])
                foreach (var field in list.Split(", ").Select(field => Parse(type, field))) fields.Add(field.Number, field);
            else if (line.Length > 0) table.Add(line, fields = []);
        }
        return table;
    }

    private static Field Parse(string type, string field)
    {
        var parts = field.Split(' ', '=');
        return new(int.Parse(parts[0]), parts[1], type.TrimEnd('[', ']'), type.EndsWith(']'), parts.Length > 2 ? int.Parse(parts[2]) : 0);
    }
}
