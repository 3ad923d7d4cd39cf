namespace VovUzorudid.AnalyticsBase;

/// <summary>Adds the player's properties to each event and passes it on to another sender.</summary>
/// <param name="sender">Receives the events. Must not be registered itself, or it would get each event twice.</param>
public sealed class PropertySender(IAnalyticsSender sender) : IAnalyticsSender
{
    private readonly OrderedDictionary<string, string> _properties = [];

    /// <summary>The sender that receives the events.</summary>
    public IAnalyticsSender Receiver => sender;

    public ANALYTICS_TYPE AnalyticsType => sender.AnalyticsType;

    public string GetUserProperty(string key) => _properties.GetValueOrDefault(key, "");

    public void SetUserProperty(string key, string value) => _properties[key] = value;

    public void SendLog(string eventName, EventParameters parameters) => sender.SendLog(eventName, parameters.Clone().AddUserProperties(_properties));

    public void DropUnsent()
    {
        _properties.Clear();
        sender.DropUnsent();
    }
}
