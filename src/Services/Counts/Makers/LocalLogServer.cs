using System.Web;
using VelModule.Network;
using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.AnalyticsFlechet;

/// <summary>Stands in for the makers' server: whatever it is told can be read on the player's own disk.</summary>
/// <param name="file">All events are written there.</param>
public sealed class LocalLogServer(EventFile file)
{
    public Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken stop)
    {
        var log = HttpUtility.ParseQueryString(request.RequestUri!.Query);
        file.Write(log.AllKeys.OfType<string>().Select(key => KeyValuePair.Create<string, object>(key, log[key] ?? "")));
        return LocalServers.Text("");
    }
}
