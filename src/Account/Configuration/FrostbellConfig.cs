using VovUzorudid.VelBSConfig;

namespace VovUzorudid.Frostbell;

/// <summary>Where gifts wait for players.</summary>
/// <param name="TimeOutSec">Seconds without news after which a request is given up.</param>
public sealed record FrostbellConfig(string? Url = null, int TimeOutSec = 15)
{
    public static FrostbellConfig Config => ConfigManager.GetConfig<FrostbellConfig>(ConfigKey.Frostbell) ?? new();
}
