using VelModule.SimpleJsonBase;

namespace VovUzorudid.AnalyticsBase;

public static class EventParametersExtension
{
    /// <summary>Adds values with the names v1, v2 and so on.</summary>
    public static EventParameters SetValues(this EventParameters parameters, IEnumerable<object?> values) =>
        parameters.AddAll(EventParameters.CreateDictFromValues(values));

    /// <summary>Adds properties of the player. They never replace a value of the event.</summary>
    public static EventParameters AddUserProperties(this EventParameters parameters, IEnumerable<KeyValuePair<string, string>> properties)
    {
        var eventValues = parameters.Select(value => value.Key).ToHashSet();
        foreach (var (property, value) in properties)
        {
            var name = AnalyticsUtils.Convert2AlphanumericOrUnderscore(property);
            Debugger.Assert(!eventValues.Contains(name), $"The event has a value of its own for the player's {name}.");
            if (!eventValues.Contains(name)) parameters.Add(name, value);
        }
        return parameters;
    }

    public static EventParameters Clone(this EventParameters parameters) => new EventParameters().AddAll(parameters);

    /// <summary>Creates a copy for one sender, so that its changes don't affect other senders.</summary>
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
