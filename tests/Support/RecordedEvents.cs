using Tarnwick;
using VovUzorudid.AnalyticsBase;

namespace Coppermere.Support;

/// <summary>Records all analytics events, for a player who has agreed to them.</summary>
public sealed class RecordedEvents : IAnalyticsSender
{
    private readonly List<(string Name, Dictionary<string, string> Values)> _events = [];

    public ANALYTICS_TYPE AnalyticsType { get; init; } = ANALYTICS_TYPE.FLECHET;

    public IEnumerable<string> Names => _events.Select(logged => logged.Name);

    /// <summary>Starts recording. One instance can record several games.</summary>
    public void Listen()
    {
        Platform.IsTOSAgreed = true;
        AnalyticsHelper.AddSender(this);
    }

    public IEnumerable<Dictionary<string, string>> Of(string eventName) => _events.Where(logged => logged.Name == eventName).Select(logged => logged.Values);

    public void SendLog(string eventName, EventParameters parameters) => _events.Add((eventName, new(parameters.ToStringDictionary())));

    public void DropUnsent() => _events.Clear();
}
