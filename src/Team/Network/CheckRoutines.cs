namespace VelModule.Network;

/// <summary>Asks a computer that answers pings.</summary>
public sealed class PingCheckRoutine(string hostName, Action<bool> callback) : CheckRoutine(
    async () => await WebRequestHelper.CheckPing(hostName, Patience) >= 0, callback, () => SystemNetwork.IsAvailable)
{
    internal const float Patience = 15; // seconds
}

/// <summary>Asks an address that answers. What it says doesn't matter, and one inside the game needs no network.</summary>
public sealed class HeadCheckRoutine(string url, Action<bool> callback) : CheckRoutine(
    async () => !(await WebRequestHelper.Head(url, PingCheckRoutine.Patience)).Error.IsNetworkError,
    callback,
    () => SystemNetwork.IsAvailable || LocalServers.Answer(url));

/// <summary>Asks the system.</summary>
public sealed class EngineDefaultCheckRoutine(Action<bool> callback) : CheckRoutine(
    () => Task.FromResult(SystemNetwork.IsAvailable), callback, () => SystemNetwork.IsAvailable);
