using Coppermere.Content;
using Tarnwick;
using VelModule.Core;
using VelModule.Thornback;
using VovUzorudid.Core;

namespace VelModule.ContentBundleManager;

/// <summary>Gives the game the newest levels that are here, and looks now and then whether there are newer ones.</summary>
/// <param name="folder">The player's own, for what is downloaded.</param>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class ContentUpdate(string folder) : IModuleContext
{
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromHours(6);
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(3); // while nothing comes

    private readonly DateTimePreferences _lastLook = new("ASSET_BUNDLE_VERSION_CHECK_KEY", default);

    public void Initialize()
    {
        var bundles = new ContentBundleHelper(Resources.Current, folder, new(Platform.Version));
        Resources.Current = bundles.Open();
        var source = ConfigurationTable.Current.ContentFolder;
        if (source.Length > 0 && (DateTime.UtcNow - _lastLook.Get()).Duration() > BetweenLooks) Update(bundles, new FolderStorage(source)).Forget();
    }

    private async Task Update(ContentBundleHelper bundles, IStorage storage)
    {
        _lastLook.Set(DateTime.UtcNow);
        if ((await bundles.UpdateAsync(storage, Patience)).Count > 0) Resources.Current = bundles.Open();
    }
}
