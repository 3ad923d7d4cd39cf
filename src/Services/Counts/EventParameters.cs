using System.Collections;
using System.Globalization;

namespace VovUzorudid.AnalyticsBase;

/// <summary>What is told of an event: texts by name, in their order. Numbers look the same in every country.</summary>
public sealed class EventParameters : IEnumerable<KeyValuePair<string, string>>
{
    private readonly OrderedDictionary<string, string> _texts = [];

    public EventParameters(IEnumerable<KeyValuePair<string, string>>? texts = null)
    {
        foreach (var (name, text) in texts ?? []) Add(name, text);
    }

    /// <summary>Names values by their place: v1, v2 and so on.</summary>
    public static EventParameters CreateDictFromValues(IEnumerable<object?> values)
    {
        var parameters = new EventParameters();
        foreach (var value in values) parameters.Add($"v{parameters._texts.Count + 1}", value);
        return parameters;
    }

    /// <summary>A name that is there already gets another value.</summary>
    public void Add(string name, object? value) =>
        _texts[AnalyticsUtils.Convert2AlphanumericOrUnderscore(name)] = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    public IEnumerator<KeyValuePair<string, string>> GetEnumerator() => _texts.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
