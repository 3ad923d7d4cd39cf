using VovUzorudid.VelBSConfig;

namespace VovUzorudid.Helios;

/// <summary>Where accounts are kept.</summary>
/// <param name="LoginUrl">Makes accounts and opens sessions.</param>
/// <param name="SocialUrl">Knows which account belongs to whom elsewhere.</param>
/// <param name="TimeOutSec">Seconds without news after which a request is given up.</param>
public sealed record HeliosConfig(string? LoginUrl = null, string? SocialUrl = null, int TimeOutSec = 15)
{
    public static HeliosConfig Config => ConfigManager.GetConfig<HeliosConfig>(ConfigKey.Helios) ?? new();
}
