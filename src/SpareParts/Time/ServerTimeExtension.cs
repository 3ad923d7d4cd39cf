using Tarnwick;
using VelModule.TimeUtility.Implements;
using VovUzorudid.Core;

namespace VelModule.TimeUtility;

/// <summary>Others who can tell the time.</summary>
public static class ServerTimeExtension
{
    /// <summary>The makers' own server, which is asked from the start.</summary>
    public static void SwitchToTarnwick(this ServerTime clock) => clock.Switch(new TarnwickTimeGetter());

    /// <param name="clock">That of the game.</param>
    /// <param name="url">Of any server that tells the time as JSON.</param>
    public static void SwitchToCustomAPI(this ServerTime clock, string url) => clock.Switch(new CustomTimeGetter(url));

    /// <param name="clock">That of the game.</param>
    /// <param name="databaseUrl">Whose clock counts.</param>
    /// <param name="testDBName">Which of its parts; null for the usual one.</param>
    public static void SwitchToFirebaseAPI(this ServerTime clock, string databaseUrl, string? testDBName = null)
    {
        Debugger.Assert(!string.IsNullOrWhiteSpace(databaseUrl), "ServerTime:: use firebaseAPI must need database url!!");
        var question = $"dbUrl={Uri.EscapeDataString(databaseUrl)}&bundleId={PlatformContext.AppID}";
        if (testDBName is not null) question += $"&dbName={Uri.EscapeDataString(testDBName)}";
        clock.SwitchToCustomAPI($"https://{PlatformContext.ConfigurationTable.TimeFunctionHost}:443/getTime?{question}");
    }

    /// <param name="clock">That of the game.</param>
    /// <param name="host">Of a public server that tells computers the time.</param>
    public static void SwitchToGoogle(this ServerTime clock, string host) => clock.Switch(new GoogleNTPTimeGetter(host));
}
