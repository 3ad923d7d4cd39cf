using System.Net.NetworkInformation;

namespace VelModule.Network;

/// <summary>Cached network state of the operating system, because a query in every frame would be too slow. The system reports changes.</summary>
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
