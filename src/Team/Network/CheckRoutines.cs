namespace VelModule.Network;

/// <summary>Checks the network by pinging a host.</summary>
public sealed class PingCheckRoutine(string hostName, Action<bool> callback) : CheckRoutine(
    async () => await WebRequestHelper.CheckPing(hostName, Timeout) >= 0, callback, () => SystemNetwork.IsAvailable)
{
    internal const float Timeout = 15; // seconds
}

/// <summary>Checks the network with a request to a web address. Any response counts. A built-in server needs no network.</summary>
public sealed class HeadCheckRoutine(string url, Action<bool> callback) : CheckRoutine(
    async () => !(await WebRequestHelper.Head(url, PingCheckRoutine.Timeout)).Error.IsNetworkError,
    callback,
    () => SystemNetwork.IsAvailable || LocalServers.Handles(url));

/// <summary>Checks the network by asking the operating system.</summary>
public sealed class EngineDefaultCheckRoutine(Action<bool> callback) : CheckRoutine(
    () => Task.FromResult(SystemNetwork.IsAvailable), callback, () => SystemNetwork.IsAvailable);
