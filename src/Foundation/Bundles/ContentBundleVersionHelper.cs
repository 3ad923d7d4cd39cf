using Coppermere.Content;
using Coppermere.Storage;
using Utility;

namespace VelModule.ContentBundleManager;

/// <summary>Knows which versions of the bundles came with the game, which were downloaded, and which there are elsewhere.</summary>
public static class ContentBundleVersionHelper
{
    /// <summary>The path of the list of bundles that came with the game.</summary>
    public const string CatalogPath = "ContentBundle/version";

    public static string GetUserVersionKey(string bundleName) => "user_asset_bundle_version_key_" + bundleName;

    /// <summary>Where a system has its list of newer ones.</summary>
    public static string GetRemoteVersionPath(string platformString) => "version_data/" + platformString;

    /// <summary>The version that was downloaded; 0 if none.</summary>
    public static int GetUserVersion(string bundleName) => Preferences.Current.GetInt(GetUserVersionKey(bundleName));

    public static void SetUserVersion(string bundleName, int version) => Remember.Set(GetUserVersionKey(bundleName), version);

    /// <summary>A list that is missing or damaged names none.</summary>
    public static ContentBundleVersionCatalog LoadLocalVersionData(Resources shipped) =>
        (shipped.Text(CatalogPath) is { } text ? SerializeHelper.Deserialize<ContentBundleVersionCatalog>(text)?.OnAfterDeserialize() : null)
            ?? ContentBundleVersionCatalog.Empty;

    /// <param name="database">Knows the newer ones.</param>
    /// <param name="platformString">One of <see cref="Literals"/>.</param>
    /// <param name="timeout">How long nothing may come.</param>
    /// <returns>Null if there is no such list, or it doesn't come whole.</returns>
    public static async Task<ContentBundleVersionCatalog?> DownloadVersionAsync(IDatabase database, string platformString, TimeSpan timeout) =>
        (await database.GetValueAsync<ContentBundleVersionCatalog>(GetRemoteVersionPath(platformString), timeout))?.OnAfterDeserialize();
}
