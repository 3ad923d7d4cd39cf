using VovUzorudid.VelBSConfig;

namespace VovUzorudid.Mirrorleaf;

/// <summary>Settings of the server for saved games.</summary>
/// <param name="TimeOutSec">Seconds without receiving any data after which a request fails.</param>
/// <param name="UseAnonymousSync">Also uploads the games of players who haven't signed in.</param>
public sealed record MirrorleafConfig(string? Url = null, int TimeOutSec = 15, bool UseAnonymousSync = false)
{
    public static MirrorleafConfig Config => ConfigManager.GetConfig<MirrorleafConfig>(ConfigKey.Mirrorleaf) ?? new();
}
