using Tarnwick;
using VelModule.TimeUtility.Implements;
using VovUzorudid.Core;

namespace VelModule.TimeUtility;

public static class ServerTimeExtension
{
    /// <summary>Gets the time from the server of the game's makers, which is the default.</summary>
    public static void SwitchToTarnwick(this ServerTime clock) => clock.Switch(new TarnwickTimeGetter());

    /// <param name="url">Address of a server that returns the time as JSON.</param>
    public static void SwitchToCustomAPI(this ServerTime clock, string url) => clock.Switch(new CustomTimeGetter(url));

    /// <param name="databaseUrl">Database whose time is used.</param>
    /// <param name="testDBName">Name of a part of the database; null for the default one.</param>
    public static void SwitchToFirebaseAPI(this ServerTime clock, string databaseUrl, string? testDBName = null)
    {
        Debugger.Assert(!string.IsNullOrWhiteSpace(databaseUrl), "ServerTime:: use firebaseAPI must need database url!!");
        var query = $"dbUrl={Uri.EscapeDataString(databaseUrl)}&bundleId={PlatformContext.AppID}";
        if (testDBName is not null) query += $"&dbName={Uri.EscapeDataString(testDBName)}";
        clock.SwitchToCustomAPI($"https://{PlatformContext.ConfigurationTable.TimeFunctionHost}:443/getTime?{query}");
    }

    /// <param name="host">Name of a public NTP server.</param>
    public static void SwitchToGoogle(this ServerTime clock, string host) => clock.Switch(new GoogleNTPTimeGetter(host));
}
