namespace VelModule.Network;

/// <summary>Network state for the whole game. No state is reported until one of the Set methods has been called.</summary>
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
            Current._listeners += value;
            if (Current._isReachable is { } isReachable) value(isReachable);
        }
        remove => Current._listeners -= value;
    }

    public static bool IsReachable => Current._isReachable == true;

    private static GlobalNetworkChecker Current => GameLoop.Current.GetSingleton<GlobalNetworkChecker>();

    /// <summary>Checks the network with requests to a web address.</summary>
    public static void SetCheckerWithHttpHead(string targetUrl, int maxTryCount = 5, float tryInterval = 2, float reachableInterval = 600) =>
        Current.Set(callback => NetworkChecker.AddCheckerWithHttpHead(targetUrl, maxTryCount, tryInterval, reachableInterval, callback));

    /// <summary>Uses only the network state that the operating system reports.</summary>
    public static void SetCheckerWithEngineDefault(int maxTryCount = 5, float tryInterval = 2, float reachableInterval = 600) =>
        Current.Set(callback => NetworkChecker.AddCheckerWithEngineDefault(maxTryCount, tryInterval, reachableInterval, callback));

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
