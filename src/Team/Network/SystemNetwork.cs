using System.Net.NetworkInformation;

namespace VelModule.Network;

/// <summary>Caches the system's network state, because querying it is too slow for every frame. The system reports changes.</summary>
internal static class SystemNetwork
{
    private static volatile bool _isAvailable;

    static SystemNetwork()
    {
        NetworkChange.NetworkAvailabilityChanged += (_, change) => _isAvailable = change.IsAvailable;
        _isAvailable = NetworkInterface.GetIsNetworkAvailable();
    }

    public static bool IsAvailable => _isAvailable;
}
