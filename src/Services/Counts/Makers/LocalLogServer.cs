using System.Web;
using VelModule.Network;
using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.AnalyticsFlechet;

/// <summary>Local replacement of the makers' analytics server. Writes all events to a file on the player's disk.</summary>
public sealed class LocalLogServer(EventFile file)
{
    public Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken stop)
    {
        var log = HttpUtility.ParseQueryString(request.RequestUri!.Query);
        file.Write(log.AllKeys.OfType<string>().Select(key => KeyValuePair.Create<string, object>(key, log[key] ?? "")));
        return LocalServers.Text("");
    }
}
