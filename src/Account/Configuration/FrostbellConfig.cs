using VovUzorudid.VelBSConfig;

namespace VovUzorudid.Frostbell;

/// <summary>Settings of the server for gifts that the game's makers send to players.</summary>
/// <param name="TimeOutSec">Seconds without receiving any data after which a request fails.</param>
public sealed record FrostbellConfig(string? Url = null, int TimeOutSec = 15)
{
    public static FrostbellConfig Config => ConfigManager.GetConfig<FrostbellConfig>(ConfigKey.Frostbell) ?? new();
}
