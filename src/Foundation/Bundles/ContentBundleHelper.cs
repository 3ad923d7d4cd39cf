using Coppermere.Content;
using Coppermere.Loop;
using VelModule.Utility;
using VovUzorudid.Diagnostics;

namespace VelModule.ContentBundleManager;

/// <summary>
/// Parts of the game's content that can be renewed without a new version of the game. Each of them ships with the game; a
/// newer one takes its place when it is there and whole.
/// </summary>
/// <param name="shipped">The content that came with the game.</param>
/// <param name="folder">What is downloaded goes there.</param>
/// <param name="app">The version of the game.</param>
public sealed class ContentBundleHelper(Resources shipped, string folder, Version app)
{
    // Where others keep the bundles of a system.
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

    /// <summary>Knows the newer versions. They lie beside the bundles if null.</summary>
    public IDatabase? Database { get; init; }

    /// <summary>The version that the game has opened last; 0 if none.</summary>
    public static int GetContentBundleVersion(string bundleName) => GameLoop.Current.The<Opened>().Versions.GetValueOrDefault(bundleName);

    /// <summary>The system on which the game runs: one of <see cref="Literals"/>.</summary>
    public static string GetCurrentRuntimePlatformString() =>
        OperatingSystem.IsWindows() ? Literals.WindowsPlayer
        : OperatingSystem.IsMacOS() ? Literals.OSXPlayer
        : OperatingSystem.IsIOS() ? Literals.IPhonePlayer
        : OperatingSystem.IsAndroid() ? Literals.Android
        : Literals.LinuxPlayer;

    /// <summary>Where a version of a bundle lies, there where it comes from.</summary>
    public static string GetRemotePath(string bundleName, string platformString, int version) =>
        $"Assets/ContentBundle/{Folders[platformString]}/{bundleName.ChangeForbiddenChar()}/ver_{version}";

    /// <summary>The content of the game, each part in the newest version that is here.</summary>
    public Resources InitializeOffline()
    {
        var (resources, versions) = (shipped, GameLoop.Current.The<Opened>().Versions);
        foreach (var name in _catalog.GetBundleNames())
        {
            var user = ContentBundleVersionHelper.GetUserVersion(name);
            versions[name] = ShippedVersion(name);
            if (user <= versions[name]) continue;
            if (BundleFile.Read(GetCachePath(name)) is { } files)
            {
                resources = Resources.InMemory(files.ToDictionary(file => $"{name}/{file.Key}", file => file.Value)).Before(resources);
                versions[name] = user;
            }
            else
            {
                ContentBundleVersionHelper.SetUserVersion(name, 0); // so that it is downloaded again
            }
        }
        return resources;
    }

    /// <summary>Downloads what is newer than all that is here. What fails stays as it is, and is tried again the next time.</summary>
    /// <param name="storage">Where it comes from.</param>
    /// <param name="isTest">Also what players don't get yet.</param>
    /// <param name="progressHandler">Told how much of the present bundle has come.</param>
    /// <param name="timeout">How long nothing may come.</param>
    /// <returns>The names of the renewed bundles; null if nobody has said which versions there are.</returns>
    public async Task<IReadOnlyList<string>?> InitializeAsync(IStorage storage, bool isTest, Action<DownloadInfo>? progressHandler, TimeSpan timeout)
    {
        if (!await Answers(storage, timeout)) return null;
        var catalog = await ContentBundleVersionHelper.DownloadVersionAsync(
            Database ?? new FirebaseDatabase(storage), GetCurrentRuntimePlatformString(), timeout);
        if (catalog is null) return null;
        var renewed = new List<string>();
        foreach (var name in _catalog.GetBundleNames())
        {
            var newest = catalog.GetHighestAvailableVersion(name, app, isTest);
            if (newest <= Math.Max(ContentBundleVersionHelper.GetUserVersion(name), ShippedVersion(name))) continue;
            if (!await DownloadContentBundleAsync(storage, name, newest, timeout, progressHandler)) continue;
            ContentBundleVersionHelper.SetUserVersion(name, newest);
            renewed.Add(name);
        }
        return renewed;
    }

    /// <summary>Forgets all that was downloaded. What is open stays so.</summary>
    public void RemoveCache()
    {
        foreach (var name in _catalog.GetBundleNames())
        {
            ContentBundleVersionHelper.SetUserVersion(name, 0);
            Delete(GetCachePath(name));
        }
    }

    private static async Task<bool> Answers(IStorage storage, TimeSpan timeout)
    {
        using var patience = new CancellationTokenSource(timeout);
        try
        {
            return await storage.InitializeAsync(patience.Token);
        }
        catch (OperationCanceledException)
        {
            Debugger.Error($"{storage.GetStorageBucketName()}, where newer levels come from, doesn't answer.");
            return false;
        }
    }

    private int ShippedVersion(string name) => _catalog.GetHighestAvailableVersion(name, app, includeTestVersion: true);

    private string GetCachePath(string name) => Path.Combine(folder, "ContentBundleCaches", name);

    // What is here is replaced only by something that is whole.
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

    private sealed class Opened
    {
        public Dictionary<string, int> Versions { get; } = [];
    }
}
