using System.Collections;
using System.Globalization;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Named values of an event, in order. Numbers have the same format in every locale.</summary>
public sealed class EventParameters : IEnumerable<KeyValuePair<string, object>>
{
    private readonly OrderedDictionary<string, object> _values = [];

    public static EventParameters CreateFromStringDict(IEnumerable<KeyValuePair<string, string>> texts)
    {
        var parameters = new EventParameters();
        foreach (var (name, text) in texts) parameters.Add(name, text);
        return parameters;
    }

    /// <summary>Names the values v1, v2 and so on, and converts them to text.</summary>
    public static EventParameters CreateDictFromValues(IEnumerable<object?> values)
    {
        var parameters = new EventParameters();
        foreach (var value in values) parameters.Add($"v{parameters._values.Count + 1}", ToText(value));
        return parameters;
    }

    /// <summary>Adds a value, or replaces the one with the same name.</summary>
    public EventParameters Add(string name, object? value)
    {
        _values[AnalyticsUtils.Convert2AlphanumericOrUnderscore(name)] = value is int or long or float or double ? value : ToText(value);
        return this;
    }

    public OrderedDictionary<string, string> ToStringDictionary() => new(_values.Select(value => KeyValuePair.Create(value.Key, ToText(value.Value))));

    public IEnumerator<KeyValuePair<string, object>> GetEnumerator() => _values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private static string ToText(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
