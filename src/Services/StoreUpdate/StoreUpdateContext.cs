using System.Text.Json;
using Tarnwick;
using VelModule.Network;
using VelModule.Thornback;
using VelModule.Utility;
using VovUzorudid.Core;

namespace VelModule.StoreUpdateBase;

/// <summary>
/// Asks the makers' server, once when the game starts, which version players should have. This edition comes from no store,
/// so the installed version is the newest that one could get.
/// </summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class StoreUpdateContext : IModuleContext
{
    private const float Patience = 3; // seconds

    public void Initialize()
    {
        var installed = new VelVersion(Platform.Version, null);
        StoreUpdateChecker.StoreVersionGetter ??= () => Task.FromResult(installed);
        StoreUpdateChecker.VersionSuggestionsGetter ??= AskServer;
        StoreUpdateChecker.InitializeAsync(installed).Forget();
    }

    /// <summary>Nothing when the server doesn't answer.</summary>
    private static async Task<IReadOnlyList<VersionSuggestion>> AskServer()
    {
        var (error, text) = await WebRequestHelper.Get(PlatformContext.ConfigurationTable.StoreUpdateUrl + PlatformContext.AppID, Patience);
        return error.IsOk && JsonSerializer.Deserialize<VersionSuggestion[]>(text!) is { } suggestions ? suggestions : [];
    }
}
