using Coppermere.Player;
using Tarnwick;
using Utility;
using VelModule.ContentBundleManager;

namespace Coppermere.Levels;

/// <summary>Brings the levels to where the games of players look for newer ones.</summary>
internal static class Publishing
{
    private const string Shipped = "src/Content/version.json"; // the list that comes with the game

    private static readonly string[] Systems = [Literals.LinuxPlayer, Literals.OSXPlayer, Literals.WindowsPlayer]; // all have the same levels

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    public static int Run(string[] arguments)
    {
        if (arguments is not [var place, .. var options])
            throw new FormatException("Name the folder or the address that the configuration has as \"contentFolder\".");
        var content = Directory.CreateTempSubdirectory().FullName;
        try
        {
            if (Packing.ConvertLevels(LevelFile.Sources, content) is not 0 and var failure) return failure;
            foreach (var table in Directory.EnumerateFiles(LevelFile.Sources, "*.json"))
                File.Copy(table, Path.Combine(content, LevelFiles.Folder, Path.GetFileName(table)));
            var published = Publish(ContentUpdate.StorageOf(place), content, !options.Contains("--players"), options.Contains("--first"))
                .GetAwaiter().GetResult();
            foreach (var (bundle, version) in published)
                Console.WriteLine($"Version {version.Version} of {bundle} is there for {(version.IsTestVersion ? "testers" : "all players")} "
                    + $"with version {version.MinAppVersion} of the game or newer.");
            return 0;
        }
        finally
        {
            Directory.Delete(content, recursive: true);
        }
    }

    /// <param name="storage">Where it goes.</param>
    /// <param name="content">Has a bundle for each set of levels.</param>
    /// <param name="isTest">Only testers get it.</param>
    /// <param name="isFirst">Nothing was there before.</param>
    /// <returns>The new version of each bundle, by its name.</returns>
    /// <exception cref="FormatException">
    /// There is no list of versions: it may only be out of reach, and a new one would hide all that it names. Or no game would look for a
    /// bundle.
    /// </exception>
    internal static async Task<Dictionary<string, ContentBundleVersion>> Publish(IStorage storage, string content, bool isTest, bool isFirst)
    {
        var database = new FirebaseDatabase(storage);
        var versions = (await ContentBundleVersionHelper.DownloadVersionAsync(database, Systems[0], Patience))?.VersionDict.ToDictionary() ?? [];
        if (versions.Count == 0 && !isFirst) throw new FormatException("No list of versions can be read there. \"--first\" begins one.");

        var shipped = SerializeHelper.Deserialize<ContentBundleVersionCatalog>(await File.ReadAllTextAsync(Shipped))!.VersionDict;
        var bundles = Directory.GetDirectories(Path.Combine(content, Packing.Bundles))
            .Order(StringComparer.Ordinal).Select(folder => $"{Packing.Bundles}/{Path.GetFileName(folder)}").ToArray();
        if (Array.Find(bundles, bundle => !shipped.ContainsKey(bundle)) is { } unknown)
            throw new FormatException($"{Shipped} doesn't name {unknown}: no game would look for it.");

        var added = new Dictionary<string, ContentBundleVersion>();
        foreach (var bundle in bundles)
        {
            var published = versions.GetValueOrDefault(bundle, []);
            added[bundle] = new(shipped[bundle].Concat(published).Select(one => one.Version).DefaultIfEmpty().Max() + 1, Platform.Version, isTest);
            await Upload(storage, bundle, Path.Combine(content, bundle), added[bundle].Version);
            versions[bundle] = [.. published, added[bundle]];
        }

        var catalog = new ContentBundleVersionCatalog(versions).OnBeforeSerialize();
        foreach (var system in Systems.Reverse()) // last: nobody looks for what isn't there yet
            await database.SetValueAsyncEditorOnly(ContentBundleVersionHelper.GetRemoteVersionPath(system), catalog);
        return added;
    }

    private static async Task Upload(IStorage storage, string bundle, string folder, int version)
    {
        var file = Path.GetTempFileName();
        try
        {
            BundleFile.Write(folder, file);
            foreach (var system in Systems) await storage.UploadFile(ContentBundleHelper.GetRemotePath(bundle, system, version), file);
        }
        finally
        {
            File.Delete(file);
        }
    }
}
