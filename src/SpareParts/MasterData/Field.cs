namespace Data;

/// <summary>A field of a node.</summary>
/// <param name="Number">By which it is stored.</param>
/// <param name="Name">By which it is asked for.</param>
/// <param name="Type">"int", "bool", "float", "text", or the type of a node.</param>
/// <param name="IsMany">It holds a list.</param>
/// <param name="Initial">Of numbers that aren't stored.</param>
internal sealed record Field(int Number, string Name, string Type, bool IsMany, int Initial)
{
    /// <summary>Of each type of node, by their numbers, as fields.txt tells.</summary>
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
        var words = field.Split(' ', '=');
        return new(int.Parse(words[0]), words[1], type.TrimEnd('[', ']'), type.EndsWith(']'), words.Length > 2 ? int.Parse(words[2]) : 0);
    }
}
