using System.Reflection;
using VelModule.Records;

namespace Dovudaz.BaseSerializer;

/// <summary>Defines which members of a class are stored, in which order and under which names.</summary>
internal sealed class RecordForm
{
    private readonly Member[] _items;

    /// <param name="items">Names separated by spaces, in the syntax described at <see cref="RecordForms"/>.</param>
    /// <param name="named">Another item, which only formats with names contain.</param>
    public RecordForm(Type type, string items, string? named = null)
    {
        Type = type;
        _items = [.. items.Split(' ').Select(item => new Member(type, item)), .. named is null ? [] : new[] { new Member(type, named) { NeedsName = true } }];
    }

    public Type Type { get; }

    public IEnumerable<string> Names => _items.Where(item => item.IsIn(encodingWithNames: true)).Select(item => item.Name);

    public void Write(IRecordWriter writer, object value, LevelSerializer serializer) => writer.Record(() =>
    {
        foreach (var item in _items)
        {
            if (!item.IsIn(writer.HasNames)) continue;
            var stored = item.IsObsolete && !writer.HasNames ? null : item.Get(value);
            item.Form.Write(writer.WriteName(item.Name), stored, serializer);
        }
    });

    public object? Read(IRecordReader reader, LevelSerializer serializer) =>
        reader.Record(items => ReadInto(Activator.CreateInstance(Type)!, items, serializer));

    /// <summary>Reads a record into an object. Members that are missing in the record keep their values.</summary>
    /// <param name="canClear">True: null in the record clears the member. False: null is ignored.</param>
    public object ReadInto(object value, IRecordReader items, LevelSerializer serializer, bool canClear = false)
    {
        foreach (var item in _items)
        {
            if (!item.IsIn(items.HasNames) || !items.TryMoveTo(item.Name)) continue;
            if (item.Form.Read(items, serializer) is { } read) item.Set(value, read);
            else if (canClear) item.Set(value, null);
        }

        return value;
    }

    private sealed class Member
    {
        private static readonly Dictionary<string, (Type Type, object? Value)> Placeholders = new()
        {
            ["(int)"] = (typeof(int), 0),
            ["(bool)"] = (typeof(bool), false),
            ["(ints)"] = (typeof(List<int>), null),
        };

        private readonly PropertyInfo? _property;
        private readonly bool _isPlaceholder;
        private readonly object? _placeholder;

        public Member(Type type, string item)
        {
            IsObsolete = item.EndsWith('-');
            var names = item.TrimEnd('-').Split('=');
            Name = names[0];
            _isPlaceholder = Placeholders.TryGetValue(item, out var placeholder);
            _placeholder = placeholder.Value;
            if (!_isPlaceholder)
                _property = type.GetProperty(names[^1], BindingFlags.Public | BindingFlags.Instance | BindingFlags.IgnoreCase)
                    ?? throw new MissingMemberException(type.Name, names[^1]);
            Form = ValueForm.Of(_property?.PropertyType ?? placeholder.Type);
        }

        public string Name { get; }

        public ValueForm Form { get; }

        public bool NeedsName { get; init; }

        public bool IsObsolete { get; }

        public bool IsIn(bool encodingWithNames) => encodingWithNames ? !_isPlaceholder : !NeedsName;

        public object? Get(object owner) => _property is null ? _placeholder : _property.GetValue(owner);

        public void Set(object owner, object? value) => _property?.SetValue(owner, value);
    }
}
