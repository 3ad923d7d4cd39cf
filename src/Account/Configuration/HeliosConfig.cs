using VovUzorudid.VelBSConfig;

namespace VovUzorudid.Helios;

/// <summary>Settings of the server for accounts.</summary>
/// <param name="LoginUrl">Base address for creating accounts and opening login sessions.</param>
/// <param name="SocialUrl">Base address for linking social sign-ins to accounts.</param>
/// <param name="TimeOutSec">Seconds without receiving any data after which a request fails.</param>
public sealed record HeliosConfig(string? LoginUrl = null, string? SocialUrl = null, int TimeOutSec = 15)
{
    public static HeliosConfig Config => ConfigManager.GetConfig<HeliosConfig>(ConfigKey.Helios) ?? new();
}
