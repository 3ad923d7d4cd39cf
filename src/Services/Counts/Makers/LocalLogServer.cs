using System.Web;
using VelModule.Network;
using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.AnalyticsFlechet;

/// <summary>Stands in for the makers' server: whatever it is told can be read on the player's own disk.</summary>
/// <param name="file">Of all events.</param>
public sealed class LocalLogServer(EventFile file)
{
    private static readonly Dictionary<string, string> Words = new()
    {
        ["logdate"] = "time",
        ["vid"] = "player",
        ["v"] = "version",
        ["it"] = "installed",
        ["iv"] = "first_version",
        ["tpc"] = "purchases",
        ["tpa"] = "paid",
        ["ltv"] = "revenue",
        ["iaa_revenue"] = "revenue_of_adverts",
        ["iaa_reward_imp"] = "adverts_for_rewards",
    };

    public Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken stop)
    {
        var log = HttpUtility.ParseQueryString(request.RequestUri!.Query);
        file.Write(log.AllKeys.OfType<string>().Select(key => KeyValuePair.Create(Words.GetValueOrDefault(key, key), log[key] ?? "")));
        return LocalServers.Text("");
    }
}
