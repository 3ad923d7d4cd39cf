namespace VelModule.Network;

/// <summary>List of running network checks. Each check has a key, which is used to remove it.</summary>
public sealed class NetworkChecker
{
    private readonly Dictionary<int, CheckRoutine> _routines = [];
    private int _lastKey;

    private static NetworkChecker Current => GameLoop.Current.GetSingleton<NetworkChecker>();

    /// <param name="targetDomain">Host that answers pings.</param>
    /// <param name="maxTryCount">Number of consecutive failures until the network counts as unreachable.</param>
    /// <param name="tryInterval">Seconds until the next check after a failure.</param>
    /// <param name="reachableInterval">Seconds until the next check after a success.</param>
    /// <param name="callback">Called only when the state changes.</param>
    public static int AddCheckerWithPing(string targetDomain, int maxTryCount, float tryInterval, float reachableInterval, Action<bool> callback) =>
        Current.Add(new PingCheckRoutine(targetDomain, callback)
        {
            MaxTryCount = maxTryCount, TryInterval = tryInterval, ReachableInterval = reachableInterval,
        });

    /// <summary>Adds a check with requests to a web address. The content of the response doesn't matter.</summary>
    /// <inheritdoc cref="AddCheckerWithPing"/>
    public static int AddCheckerWithHttpHead(string targetUrl, int maxTryCount, float tryInterval, float reachableInterval, Action<bool> callback) =>
        Current.Add(new HeadCheckRoutine(targetUrl, callback) { MaxTryCount = maxTryCount, TryInterval = tryInterval, ReachableInterval = reachableInterval });

    /// <summary>Adds a check that only uses the state reported by the operating system.</summary>
    /// <inheritdoc cref="AddCheckerWithPing"/>
    public static int AddCheckerWithEngineDefault(int maxTryCount, float tryInterval, float reachableInterval, Action<bool> callback) =>
        Current.Add(new EngineDefaultCheckRoutine(callback) { MaxTryCount = maxTryCount, TryInterval = tryInterval, ReachableInterval = reachableInterval });

    public static void RemoveChecker(int key)
    {
        if (Current._routines.Remove(key, out var routine)) routine.StopUpdateLoop();
    }

    private int Add(CheckRoutine routine)
    {
        _routines.Add(++_lastKey, routine);
        routine.Run().Forget();
        return _lastKey;
    }
}
