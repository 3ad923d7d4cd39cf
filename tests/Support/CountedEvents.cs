using Tarnwick;
using VovUzorudid.AnalyticsBase;

namespace Coppermere.Support;

/// <summary>Hears all that the game counts, of a player who has agreed to it.</summary>
public sealed class CountedEvents : IAnalyticsSender
{
    private readonly List<(string Name, Dictionary<string, string> Values)> _all = [];

    public ANALYTICS_TYPE AnalyticsType { get; init; } = ANALYTICS_TYPE.FLECHET;

    public IEnumerable<string> Names => _all.Select(one => one.Name);

    /// <summary>From here on. The same one can hear several games.</summary>
    public void Listen()
    {
        Platform.IsTOSAgreed = true;
        AnalyticsHelper.AddSender(this);
    }

    public IEnumerable<Dictionary<string, string>> Of(string eventName) => _all.Where(one => one.Name == eventName).Select(one => one.Values);

    public void SendLog(string eventName, EventParameters parameters) => _all.Add((eventName, new(parameters.ToStringDictionary())));

    public void Forget() => _all.Clear();
}
