namespace Data;

/// <summary>A part of the master data: a theme, an episode, a level, or what belongs to them.</summary>
/// <param name="type">Which fields it has.</param>
public class DataNode(string type)
{
    private readonly Dictionary<string, object> _values = [];

    public string TypeName => type;

    /// <summary>Int32, bool, float, text or another node. What isn't there is its zero.</summary>
    public T? Get<T>(string field) => Find(Of(field)) is T value ? value : Of(field).Initial is T initial ? initial : default;

    public IReadOnlyList<T> GetAll<T>(string field) => [.. ((List<object>)_values.GetValueOrDefault(field, new List<object>())).Cast<T>()];

    public void Set(string field, object value) => _values[Of(field).Name] = value;

    /// <summary>Adds to a list.</summary>
    public void Add(string field, params IEnumerable<object> values)
    {
        if (!_values.TryGetValue(Of(field).Name, out var list)) _values.Add(field, list = new List<object>());
        ((List<object>)list).AddRange(values);
    }

    internal object? Find(Field field) => _values.GetValueOrDefault(field.Name);

    private Field Of(string name) =>
        Field.Table[type].Values.FirstOrDefault(field => field.Name == name) ?? throw new ArgumentException($"A {type} has no {name}.", nameof(name));
}
