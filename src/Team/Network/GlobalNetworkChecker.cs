namespace VelModule.Network;

/// <summary>Tells the whole game whether it can reach others. Until somebody says how that is found out, nobody is told anything.</summary>
public sealed class GlobalNetworkChecker
{
    private int _key;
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

    /// <summary>Asks an address that answers. What it says doesn't matter.</summary>
    public static void SetCheckerWithHttpHead(string targetUrl, int maxTryCount = 5, float tryInterval = 2, float reachableInterval = 600) =>
        Here.Set(told => NetworkChecker.AddCheckerWithHttpHead(targetUrl, maxTryCount, tryInterval, reachableInterval, told));

    /// <summary>Asks the system, and hears from it as soon as it says something.</summary>
    public static void SetCheckerWithEngineDefault(int maxTryCount = 5, float tryInterval = 2, float reachableInterval = 600) =>
        Here.Set(told => NetworkChecker.AddCheckerWithEngineDefault(maxTryCount, tryInterval, reachableInterval, told));

    private void Set(Func<Action<bool>, int> add)
    {
        NetworkChecker.RemoveChecker(_key);
        _key = add(NetworkStateChanged);
    }

    private void NetworkStateChanged(bool isReachable)
    {
        _isReachable = isReachable;
        Guarded.Raise(_listeners, isReachable);
    }
}
