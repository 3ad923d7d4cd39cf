using Coppermere.Content;
using Coppermere.Loop;
using VelModule.Utility;
using VovUzorudid.Diagnostics;

namespace VelModule.ContentBundleManager;

/// <summary>
/// Parts of the game's content that can be updated without a new version of the game. Each part ships with the game and is
/// replaced by a newer download, if that is complete.
/// </summary>
/// <param name="folder">Folder for downloads.</param>
public sealed class ContentBundleHelper(Resources shipped, string folder, Version app)
{
    // The storage for downloads has a folder for each platform. These are the folders' names.
    private static readonly Dictionary<string, string> Folders = new()
    {
        [Literals.OSXPlayer] = "StandaloneOSX",
        [Literals.WindowsPlayer] = "StandaloneWindows64",
        [Literals.LinuxPlayer] = "StandaloneLinux64",
        [Literals.IPhonePlayer] = "iOS",
        [Literals.WSAPlayer] = "WSAPlayer",
        [Literals.Android] = "Android",
    };

    private readonly ContentBundleVersionCatalog _catalog = ContentBundleVersionHelper.LoadLocalVersionData(shipped);

    /// <summary>Source of the list of available versions. If null, the list is read from the storage of the bundles.</summary>
    public IDatabase? Database { get; init; }

    /// <summary>Returns the version of the bundle that the game uses now; 0 if it has opened none.</summary>
    public static int GetContentBundleVersion(string bundleName) => GameLoop.Current.GetSingleton<OpenedBundles>().Versions.GetValueOrDefault(bundleName);

    /// <summary>Platform on which the game runs: one of <see cref="Literals"/>.</summary>
    public static string GetCurrentRuntimePlatformString() =>
        OperatingSystem.IsWindows() ? Literals.WindowsPlayer
        : OperatingSystem.IsMacOS() ? Literals.OSXPlayer
        : OperatingSystem.IsIOS() ? Literals.IPhonePlayer
        : OperatingSystem.IsAndroid() ? Literals.Android
        : Literals.LinuxPlayer;

    public static string GetRemotePath(string bundleName, string platformString, int version) =>
        $"Assets/ContentBundle/{Folders[platformString]}/{bundleName.ChangeForbiddenChar()}/ver_{version}";

    /// <summary>Returns the game's content. Each bundle is used in the newest version that this device has.</summary>
    public Resources InitializeOffline()
    {
        var (resources, versions) = (shipped, GameLoop.Current.GetSingleton<OpenedBundles>().Versions);
        foreach (var name in _catalog.GetBundleNames())
        {
            var downloaded = ContentBundleVersionHelper.GetUserVersion(name);
            versions[name] = ShippedVersion(name);
            if (downloaded <= versions[name]) continue;
            if (BundleFile.Read(GetCachePath(name)) is { } files)
            {
                resources = Resources.InMemory(files.ToDictionary(file => $"{name}/{file.Key}", file => file.Value)).WithFallback(resources);
                versions[name] = downloaded;
            }
            else
            {
                ContentBundleVersionHelper.SetUserVersion(name, 0); // the download is damaged, so the next update fetches it again
            }
        }
        return resources;
    }

    /// <summary>Downloads all bundles that are newer than the local ones. Failed downloads change nothing; the next call tries again.</summary>
    /// <param name="isTest">Include versions that aren't released to players yet.</param>
    /// <param name="timeout">Cancels a download after this time without any data.</param>
    /// <returns>Names of the updated bundles; null if the list of available versions can't be read.</returns>
    public async Task<IReadOnlyList<string>?> InitializeAsync(IStorage storage, bool isTest, Action<DownloadInfo>? progressHandler, TimeSpan timeout)
    {
        if (!await IsAvailable(storage, timeout)) return null;
        var catalog = await ContentBundleVersionHelper.DownloadVersionAsync(
            Database ?? new FirebaseDatabase(storage), GetCurrentRuntimePlatformString(), timeout);
        if (catalog is null) return null;
        var updated = new List<string>();
        foreach (var name in _catalog.GetBundleNames())
        {
            var newest = catalog.GetHighestAvailableVersion(name, app, isTest);
            if (newest <= Math.Max(ContentBundleVersionHelper.GetUserVersion(name), ShippedVersion(name))) continue;
            if (!await DownloadContentBundleAsync(storage, name, newest, timeout, progressHandler)) continue;
            ContentBundleVersionHelper.SetUserVersion(name, newest);
            updated.Add(name);
        }
        return updated;
    }

    /// <summary>Deletes all downloaded bundles. Content that is already open stays open.</summary>
    public void RemoveCache()
    {
        foreach (var name in _catalog.GetBundleNames())
        {
            ContentBundleVersionHelper.SetUserVersion(name, 0);
            Delete(GetCachePath(name));
        }
    }

    private static async Task<bool> IsAvailable(IStorage storage, TimeSpan timeout)
    {
        using var cancellation = new CancellationTokenSource(timeout);
        try
        {
            return await storage.InitializeAsync(cancellation.Token);
        }
        catch (OperationCanceledException)
        {
            Debugger.Error($"The storage for newer levels doesn't answer: {storage.GetStorageBucketName()}");
            return false;
        }
    }

    private int ShippedVersion(string name) => _catalog.GetHighestAvailableVersion(name, app, includeTestVersion: true);

    private string GetCachePath(string name) => Path.Combine(folder, "ContentBundleCaches", name);

    // Replaces the local bundle only after a complete download.
    private async Task<bool> DownloadContentBundleAsync(IStorage storage, string name, int version, TimeSpan timeout, Action<DownloadInfo>? progressHandler)
    {
        var (file, part) = (GetCachePath(name), GetCachePath(name) + ".part");
        if (await storage.DownloadFileAsync(GetRemotePath(name, GetCurrentRuntimePlatformString(), version), part, timeout, progressHandler)
            && BundleFile.Read(part) is not null)
        {
            File.Move(part, file, overwrite: true);
            return true;
        }
        Delete(part);
        return false;
    }

    private static void Delete(string file)
    {
        if (File.Exists(file)) File.Delete(file);
    }

    private sealed class OpenedBundles
    {
        public Dictionary<string, int> Versions { get; } = [];
    }
}
