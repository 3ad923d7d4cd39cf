using Coppermere.Content;
using Coppermere.Storage;
using Utility;

namespace VelModule.ContentBundleManager;

/// <summary>Looks up bundle versions: shipped with the game, downloaded, and available for download.</summary>
public static class ContentBundleVersionHelper
{
    /// <summary>Path of the list of bundles that ship with the game.</summary>
    public const string CatalogPath = "ContentBundle/version";

    public static string GetUserVersionKey(string bundleName) => "user_asset_bundle_version_key_" + bundleName;

    /// <summary>Path of a platform's list of available versions.</summary>
    public static string GetRemoteVersionPath(string platformString) => "version_data/" + platformString;

    /// <summary>Downloaded version of a bundle; 0 if none.</summary>
    public static int GetUserVersion(string bundleName) => Preferences.Current.GetInt(GetUserVersionKey(bundleName));

    public static void SetUserVersion(string bundleName, int version) => PreferenceSaver.Set(GetUserVersionKey(bundleName), version);

    /// <summary>Lists the bundles that ship with the game. Empty if the file at <see cref="CatalogPath"/> is missing or damaged.</summary>
    public static ContentBundleVersionCatalog LoadLocalVersionData(Resources shipped) =>
        (shipped.Text(CatalogPath) is { } text ? SerializeHelper.Deserialize<ContentBundleVersionCatalog>(text)?.OnAfterDeserialize() : null)
            ?? ContentBundleVersionCatalog.Empty;

    /// <param name="platformString">One of <see cref="Literals"/>.</param>
    /// <param name="timeout">Cancels the download after this time without any data.</param>
    /// <returns>Null if the list is missing, damaged or incomplete.</returns>
    public static async Task<ContentBundleVersionCatalog?> DownloadVersionAsync(IDatabase database, string platformString, TimeSpan timeout) =>
        (await database.GetValueAsync<ContentBundleVersionCatalog>(GetRemoteVersionPath(platformString), timeout))?.OnAfterDeserialize();
}
