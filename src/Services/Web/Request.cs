using VelModule.Network;

namespace Tarnwick;

/// <summary>Asks a server in passing. Only an answer that is one reaches whoever asked.</summary>
public static class Request
{
    private const float Patience = 15; // seconds

    public static void GET(string url, Action<string>? callback = null) => Get(url, callback).Forget();

    private static async Task Get(string url, Action<string>? callback)
    {
        var (error, text) = await WebRequestHelper.Get(url, Patience);
        if (error.IsOk) callback?.Invoke(text ?? "");
        else Debugger.Error($"{url.Split('?')[0]} has no answer: {error.Text}");
    }
}
