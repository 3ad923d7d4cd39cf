using System.Text;
using Coppermere.Content;
using Coppermere.Loop;
using Coppermere.Storage;
using VovUzorudid.Diagnostics;

namespace VelModule.ContentBundleManager;

/// <summary>
/// Parts of the game's content that can be renewed without a new version of the game. Each of them ships with the game; a
/// newer one takes its place when it is there and whole.
/// </summary>
/// <param name="shipped">The content that came with the game.</param>
/// <param name="folder">For what is downloaded.</param>
/// <param name="app">The version of the game.</param>
public sealed class ContentBundleHelper(Resources shipped, string folder, Version app)
{
    /// <summary>The path of the list of bundles, here and where newer ones come from.</summary>
    public const string Catalog = "ContentBundle/version";

    private const string UserVersionKey = "user_asset_bundle_version_key_"; // and the bundle's name

    private readonly ContentBundleVersionCatalog _catalog = ContentBundleVersionCatalog.Read(shipped.Text(Catalog));

    /// <summary>The version that the game has opened last; 0 if none.</summary>
    public static int GetContentBundleVersion(string bundleName) => GameLoop.Current.The<Opened>().Versions.GetValueOrDefault(bundleName);

    /// <summary>The content of the game, each part in its newest version.</summary>
    public Resources Open()
    {
        var (resources, versions) = (shipped, GameLoop.Current.The<Opened>().Versions);
        foreach (var name in _catalog.VersionDict.Keys)
        {
            versions[name] = ShippedVersion(name);
            if (UserVersion(name) <= versions[name]) continue;
            if (BundleFile.Read(PathOf(name)) is { } files)
            {
                resources = Resources.InMemory(files.ToDictionary(file => $"{name}/{file.Key}", file => file.Value)).Before(resources);
                versions[name] = UserVersion(name);
            }
            else
            {
                Keep(name, 0); // so that it is downloaded again
            }
        }
        return resources;
    }

    /// <summary>Downloads what is newer than all that is here. What fails stays as it is, and is tried again the next time.</summary>
    /// <param name="storage">Where it comes from.</param>
    /// <param name="patience">How long nothing may come.</param>
    /// <param name="isTest">Also what players don't get yet.</param>
    /// <returns>The names of the renewed bundles.</returns>
    public async Task<IReadOnlyList<string>> UpdateAsync(IStorage storage, TimeSpan patience, bool isTest = false)
    {
        var renewed = new List<string>();
        var catalog = ContentBundleVersionCatalog.Read(await ReadText(storage, Catalog + ".json", patience));
        foreach (var name in _catalog.VersionDict.Keys)
        {
            var newest = catalog.GetHighestAvailableVersion(name, app, isTest);
            if (newest <= Math.Max(UserVersion(name), ShippedVersion(name))) continue;
            if (!await Download(storage, $"ContentBundle/{name}/ver_{newest}", PathOf(name), patience)) continue;
            Keep(name, newest);
            renewed.Add(name);
        }
        return renewed;
    }

    /// <summary>Forgets all that was downloaded. What is open stays so.</summary>
    public void RemoveCache()
    {
        foreach (var name in _catalog.VersionDict.Keys)
        {
            Keep(name, 0);
            File.Delete(PathOf(name));
        }
    }

    private static int UserVersion(string name) => Preferences.Current.GetInt(UserVersionKey + name);

    private static void Keep(string name, int version)
    {
        Preferences.Current.SetInt(UserVersionKey + name, version);
        Preferences.Current.Save();
    }

    private int ShippedVersion(string name) => _catalog.GetHighestAvailableVersion(name, app, includeTestVersion: true);

    private string PathOf(string name) => Path.Combine(folder, "ContentBundleCaches", name);

    private static async Task<string?> ReadText(IStorage storage, string path, TimeSpan patience)
    {
        using var text = new MemoryStream();
        return await Fetch(storage, path, text, patience) ? Encoding.UTF8.GetString(text.ToArray()) : null;
    }

    // What is here is replaced only by something that is whole.
    private static async Task<bool> Download(IStorage storage, string path, string file, TimeSpan patience)
    {
        var part = file + ".part";
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        bool isThere;
        using (var target = File.Create(part)) isThere = await Fetch(storage, path, target, patience);
        if (isThere && BundleFile.Read(part) is not null)
        {
            File.Move(part, file, overwrite: true);
            return true;
        }
        File.Delete(part);
        return false;
    }

    private static async Task<bool> Fetch(IStorage storage, string path, Stream target, TimeSpan patience)
    {
        using var silence = new CancellationTokenSource(patience); // counts anew with each piece that comes
        try
        {
            using var source = await storage.OpenAsync(path, silence.Token);
            if (source is null) return false;
            var piece = new byte[1 << 16];
            while (await source.ReadAsync(piece, silence.Token).AsTask().WaitAsync(silence.Token) is > 0 and var count)
            {
                target.Write(piece, 0, count);
                silence.CancelAfter(patience);
            }
            return true;
        }
        catch (Exception error) when (error is IOException or HttpRequestException or UnauthorizedAccessException or OperationCanceledException)
        {
            Debugger.Error($"{path} can't be downloaded: {error.Message}");
            return false;
        }
    }

    private sealed class Opened
    {
        public Dictionary<string, int> Versions { get; } = [];
    }
}
