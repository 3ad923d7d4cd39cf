namespace VelModule.Network;

/// <summary>Watches whether servers can be reached, for as many as want to know. Each look has a key, by which it ends.</summary>
public sealed class NetworkChecker
{
    private const float Patience = 15; // seconds

    private readonly Dictionary<int, CheckRoutine> _routines = [];
    private int _lastKey;

    private static NetworkChecker Here => GameLoop.Current.The<NetworkChecker>();

    /// <param name="targetDomain">A computer that answers pings.</param>
    /// <param name="maxTryCount">So many failures in a row are a no.</param>
    /// <param name="tryInterval">Seconds after a failure.</param>
    /// <param name="reachableInterval">Seconds after an answer.</param>
    /// <param name="callback">Hears of changes only.</param>
    public static int AddCheckerWithPing(string targetDomain, int maxTryCount, float tryInterval, float reachableInterval, Action<bool> callback) =>
        Here.Add(async () => await WebRequestHelper.CheckPing(targetDomain, Patience) >= 0, () => SystemNetwork.IsAvailable, maxTryCount, tryInterval, reachableInterval, callback);

    /// <summary>By an address that answers. What it says doesn't matter.</summary>
    /// <inheritdoc cref="AddCheckerWithPing"/>
    public static int AddCheckerWithHttpHead(string targetUrl, int maxTryCount, float tryInterval, float reachableInterval, Action<bool> callback) =>
        Here.Add(async () => !(await WebRequestHelper.Head(targetUrl, Patience)).Error.IsNetworkError,
            () => SystemNetwork.IsAvailable || LocalServers.Answer(targetUrl), maxTryCount, tryInterval, reachableInterval, callback);

    /// <summary>By what the system says.</summary>
    /// <inheritdoc cref="AddCheckerWithPing"/>
    public static int AddCheckerWithEngineDefault(int maxTryCount, float tryInterval, float reachableInterval, Action<bool> callback) =>
        Here.Add(() => Task.FromResult(SystemNetwork.IsAvailable), () => SystemNetwork.IsAvailable, maxTryCount, tryInterval, reachableInterval, callback);

    public static void RemoveChecker(int key)
    {
        if (Here._routines.Remove(key, out var routine)) routine.StopUpdateLoop();
    }

    private int Add(Func<Task<bool>> check, Func<bool> hasNetwork, int maxTryCount, float tryInterval, float reachableInterval, Action<bool> callback)
    {
        var routine = new CheckRoutine(check, callback)
        {
            HasNetwork = hasNetwork,
            MaxTryCount = maxTryCount,
            TryInterval = tryInterval,
            ReachableInterval = reachableInterval,
        };
        _routines.Add(++_lastKey, routine);
        routine.Run().Forget();
        return _lastKey;
    }
}
