namespace VelModule.Network;

/// <summary>Network check that pings a host.</summary>
public sealed class PingCheckRoutine(string hostName, Action<bool> callback) : CheckRoutine(
    async () => await WebRequestHelper.CheckPing(hostName, Timeout) >= 0, callback, () => SystemNetwork.IsAvailable)
{
    internal const float Timeout = 15; // seconds
}

/// <summary>Network check that requests a web address. Any response is a success, also from a server inside the game, which needs no network.</summary>
public sealed class HeadCheckRoutine(string url, Action<bool> callback) : CheckRoutine(
    async () => !(await WebRequestHelper.Head(url, PingCheckRoutine.Timeout)).Error.IsNetworkError,
    callback,
    () => SystemNetwork.IsAvailable || LocalServers.Handles(url));

/// <summary>Network check that only uses the state reported by the operating system.</summary>
public sealed class EngineDefaultCheckRoutine(Action<bool> callback) : CheckRoutine(
    () => Task.FromResult(SystemNetwork.IsAvailable), callback, () => SystemNetwork.IsAvailable);
