using Tarnwick;
using VelModule.StoreUpdateBase;
using VelModule.StoreUpdateVelServer;
using VelModule.Utility;

namespace VelModule.StoreUpdateGoogleStore;

/// <summary>A page of the makers' own in place of a store. The server that advises newer versions names it with them.</summary>
public sealed class UpdatePage(VelServerVersionSuggestionsGetter server) : IAppUpdateManager
{
    /// <summary>Shows a page to the player.</summary>
    public Func<string, bool> Open { get; init; } = NativeInterface.OpenURL;

    public async Task<VelVersion?> GetAppUpdateInfo() => (await FindNewest())?.TargetVersion;

    /// <inheritdoc/>
    /// <remarks>A page leads everybody to the same: that who has to update can't go on is the game's own concern.</remarks>
    public async Task StartUpdate(bool isImmediate)
    {
        if (await FindNewest() is { Page: { } page }) Open(page);
    }

    private async Task<VersionSuggestion?> FindNewest() =>
        (await server.Get()).Where(suggestion => suggestion.Page?.StartsWith("https://", StringComparison.OrdinalIgnoreCase) == true)
            .MaxBy(suggestion => suggestion.TargetVersion);
}
