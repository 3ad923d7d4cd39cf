using Tarnwick;
using VelModule.StoreUpdateBase;
using VelModule.StoreUpdateVelServer;
using VelModule.Utility;

namespace VelModule.StoreUpdateGoogleStore;

/// <summary>Web page that replaces a store. Its address comes from the server that suggests newer versions.</summary>
public sealed class UpdatePage(VelServerVersionSuggestionsGetter server) : IAppUpdateManager
{
    /// <summary>Opens a web page in the browser.</summary>
    public Func<string, bool> Open { get; init; } = NativeInterface.OpenURL;

    public async Task<VelVersion?> GetAppUpdateInfo() => (await FindNewest())?.TargetVersion;

    /// <inheritdoc/>
    /// <remarks>Opens the same page in both cases. Blocking the outdated version is up to the game.</remarks>
    public async Task StartUpdate(bool isImmediate)
    {
        if (await FindNewest() is { Page: { } page }) Open(page);
    }

    private async Task<VersionSuggestion?> FindNewest() =>
        (await server.Get()).Where(suggestion => suggestion.Page?.StartsWith("https://", StringComparison.OrdinalIgnoreCase) == true)
            .MaxBy(suggestion => suggestion.TargetVersion);
}
