namespace VelModule.Network;

/// <summary>Tells the whole game whether it can reach others. Until somebody says how that is found out, nobody is told anything.</summary>
public sealed class GlobalNetworkChecker
{
    private const float Patience = 15; // seconds

    private CheckRoutine? _routine;
    private bool? _isReachable;
    private Action<bool>? _listeners;

    /// <summary>Hears how it stands at once if that is known, and then of each change.</summary>
    public static event Action<bool> OnNetworkStateChanged
    {
        add
        {
            Here._listeners += value;
            if (Here._isReachable is { } isReachable) value(isReachable);
        }
        remove => Here._listeners -= value;
    }

    public static bool IsReachable => Here._isReachable == true;

    private static GlobalNetworkChecker Here => GameLoop.Current.The<GlobalNetworkChecker>();

    /// <summary>By an address that answers. What it says doesn't matter.</summary>
    public static void SetCheckerWithHttpHead(string targetUrl, int maxTryCount = 5, float tryInterval = 2, float reachableInterval = 600) =>
        Here.Set(async () => !(await WebRequestHelper.Head(targetUrl, Patience)).IsNetworkError,
            () => SystemNetwork.IsAvailable || LocalServers.Answer(targetUrl), maxTryCount, tryInterval, reachableInterval);

    /// <summary>By what the system says, as soon as it says so.</summary>
    public static void SetCheckerWithEngineDefault(int maxTryCount = 5, float tryInterval = 2, float reachableInterval = 600) =>
        Here.Set(() => Task.FromResult(SystemNetwork.IsAvailable), () => SystemNetwork.IsAvailable, maxTryCount, tryInterval, reachableInterval);

    private void Set(Func<Task<bool>> check, Func<bool> hasNetwork, int maxTryCount, float tryInterval, float reachableInterval)
    {
        _routine?.StopUpdateLoop();
        _routine = new(check, NetworkStateChanged)
        {
            HasNetwork = hasNetwork,
            MaxTryCount = maxTryCount,
            TryInterval = tryInterval,
            ReachableInterval = reachableInterval,
        };
        _routine.Run().Forget();
    }

    private void NetworkStateChanged(bool isReachable)
    {
        _isReachable = isReachable;
        foreach (var listener in Delegate.EnumerateInvocationList(_listeners)) Guarded.Call(listener, call => call(isReachable));
    }
}
