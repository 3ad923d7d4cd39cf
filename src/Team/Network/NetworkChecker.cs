namespace VelModule.Network;

/// <summary>Watches whether servers can be reached, for as many as want to know. Each look has a key, by which it ends.</summary>
public sealed class NetworkChecker
{
    private readonly Dictionary<int, CheckRoutine> _routines = [];
    private int _lastKey;

    private static NetworkChecker Here => GameLoop.Current.The<NetworkChecker>();

    /// <param name="targetDomain">A computer that answers pings.</param>
    /// <param name="maxTryCount">So many failures in a row are a no.</param>
    /// <param name="tryInterval">Seconds after a failure.</param>
    /// <param name="reachableInterval">Seconds after an answer.</param>
    /// <param name="callback">Hears of changes only.</param>
    public static int AddCheckerWithPing(string targetDomain, int maxTryCount, float tryInterval, float reachableInterval, Action<bool> callback) =>
        Here.Add(new PingCheckRoutine(targetDomain, callback) { MaxTryCount = maxTryCount, TryInterval = tryInterval, ReachableInterval = reachableInterval });

    /// <summary>Adds one that asks an address which answers. What it says doesn't matter.</summary>
    /// <inheritdoc cref="AddCheckerWithPing"/>
    public static int AddCheckerWithHttpHead(string targetUrl, int maxTryCount, float tryInterval, float reachableInterval, Action<bool> callback) =>
        Here.Add(new HeadCheckRoutine(targetUrl, callback) { MaxTryCount = maxTryCount, TryInterval = tryInterval, ReachableInterval = reachableInterval });

    /// <summary>Adds one that asks the system.</summary>
    /// <inheritdoc cref="AddCheckerWithPing"/>
    public static int AddCheckerWithEngineDefault(int maxTryCount, float tryInterval, float reachableInterval, Action<bool> callback) =>
        Here.Add(new EngineDefaultCheckRoutine(callback) { MaxTryCount = maxTryCount, TryInterval = tryInterval, ReachableInterval = reachableInterval });

    public static void RemoveChecker(int key)
    {
        if (Here._routines.Remove(key, out var routine)) routine.StopUpdateLoop();
    }

    private int Add(CheckRoutine routine)
    {
        _routines.Add(++_lastKey, routine);
        routine.Run().Forget();
        return _lastKey;
    }
}
