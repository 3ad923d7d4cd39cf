namespace VelModule.Network;

/// <summary>Network state for the whole game. One of the Set methods must be called first; until then no state is reported.</summary>
public sealed class GlobalNetworkChecker
{
    private int _key;
    private bool? _isReachable;
    private Action<bool>? _listeners;

    /// <summary>Raised for each change. New listeners get the current state at once, if it is known.</summary>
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

    private static GlobalNetworkChecker Here => GameLoop.Current.GetSingleton<GlobalNetworkChecker>();

    /// <summary>Checks the network with requests to a web address.</summary>
    public static void SetCheckerWithHttpHead(string targetUrl, int maxTryCount = 5, float tryInterval = 2, float reachableInterval = 600) =>
        Here.Set(callback => NetworkChecker.AddCheckerWithHttpHead(targetUrl, maxTryCount, tryInterval, reachableInterval, callback));

    /// <summary>Checks the network by asking the operating system, which also reports changes at once.</summary>
    public static void SetCheckerWithEngineDefault(int maxTryCount = 5, float tryInterval = 2, float reachableInterval = 600) =>
        Here.Set(callback => NetworkChecker.AddCheckerWithEngineDefault(maxTryCount, tryInterval, reachableInterval, callback));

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
