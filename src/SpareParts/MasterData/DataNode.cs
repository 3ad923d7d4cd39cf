namespace Data;

/// <summary>Part of the master data, such as a theme, an episode or a level.</summary>
/// <param name="type">Determines which fields the node has.</param>
public class DataNode(string type)
{
    private readonly Dictionary<string, object> _values = [];

    public string TypeName => type;

    /// <summary>Reads an int, bool, float, string or node. If the field isn't set, returns its initial value.</summary>
    public T? Get<T>(string field) => Find(FieldOf(field)) is T value ? value : FieldOf(field).Initial is T initial ? initial : default;

    public IReadOnlyList<T> GetAll<T>(string field) => [.. ((List<object>)_values.GetValueOrDefault(field, new List<object>())).Cast<T>()];

    public void Set(string field, object value) => _values[FieldOf(field).Name] = value;

    /// <summary>Adds values to a field that holds a list.</summary>
    public void Add(string field, params IEnumerable<object> values)
    {
        if (!_values.TryGetValue(FieldOf(field).Name, out var list)) _values.Add(field, list = new List<object>());
        ((List<object>)list).AddRange(values);
    }

    internal object? Find(Field field) => _values.GetValueOrDefault(field.Name);

    private Field FieldOf(string name) =>
        Field.Table[type].Values.FirstOrDefault(field => field.Name == name) ?? throw new ArgumentException($"A {type} has no field {name}.", nameof(name));
}
