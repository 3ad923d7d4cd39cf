using VelModule.SimpleJsonBase;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Other ways to fill the parameters of an event, and to pass them on.</summary>
public static class EventParametersExtension
{
    /// <summary>Adds values by their place: v1, v2 and so on.</summary>
    public static EventParameters SetValues(this EventParameters parameters, IEnumerable<object?> values) =>
        parameters.AddAll(EventParameters.CreateDictFromValues(values));

    /// <summary>Adds what is known of the player. What the event itself says under such a name stays.</summary>
    public static EventParameters AddUserProperties(this EventParameters parameters, IEnumerable<KeyValuePair<string, string>> properties)
    {
        var own = parameters.Select(value => value.Key).ToHashSet();
        foreach (var (name, value) in properties)
        {
            Debugger.Assert(!own.Contains(name), $"The event has a value of its own for the player's {name}.");
            if (!own.Contains(name)) parameters.Add(name, value);
        }
        return parameters;
    }

    /// <summary>The same values, which can be changed apart.</summary>
    public static EventParameters Clone(this EventParameters parameters) => new EventParameters().AddAll(parameters);

    /// <summary>A copy for one of those who are told: what he does with it nobody else sees.</summary>
    public static EventParameters Build(this EventParameters parameters, IAnalyticsSender sender)
    {
        var copy = parameters.Clone();
        Debugger.Verbose($"EventParameters Build. sender: {sender.AnalyticsType}, value:{copy.ToJson()}");
        return copy;
    }

    public static string ToJson(this EventParameters parameters) => SimpleJsonConverter.Serialize(new OrderedDictionary<string, object>(parameters));

    private static EventParameters AddAll(this EventParameters parameters, EventParameters more)
    {
        foreach (var (name, value) in more) parameters.Add(name, value);
        return parameters;
    }
}
