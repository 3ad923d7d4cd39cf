using System.Net.NetworkInformation;

namespace VelModule.Network;

/// <summary>What the system says of its network. Asking it takes too long for each frame, so it tells of changes by itself.</summary>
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
