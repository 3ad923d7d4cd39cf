namespace VovUzorudid.AnalyticsBase;

/// <summary>Tells another one, with each event, what the game has said of the player.</summary>
/// <param name="sender">The other, who isn't told of events otherwise.</param>
public sealed class PropertySender(IAnalyticsSender sender) : IAnalyticsSender
{
    private readonly OrderedDictionary<string, string> _properties = [];

    public ANALYTICS_TYPE AnalyticsType => sender.AnalyticsType;

    public string GetUserProperty(string key) => _properties.GetValueOrDefault(key, "");

    public void SetUserProperty(string key, string value) => _properties[key] = value;

    public void SendLog(string eventName, EventParameters parameters) => sender.SendLog(eventName, parameters.Clone().AddUserProperties(_properties));

    public void Forget()
    {
        _properties.Clear();
        sender.Forget();
    }
}
