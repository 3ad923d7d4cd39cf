using VovUzorudid.VelBSConfig;

namespace VovUzorudid.Mirrorleaf;

/// <summary>Where games are saved.</summary>
/// <param name="TimeOutSec">Seconds without news after which a request is given up.</param>
/// <param name="UseAnonymousSync">Also for players who are signed in nowhere.</param>
public sealed record MirrorleafConfig(string? Url = null, int TimeOutSec = 15, bool UseAnonymousSync = false)
{
    public static MirrorleafConfig Config => ConfigManager.GetConfig<MirrorleafConfig>(ConfigKey.Mirrorleaf) ?? new();
}
