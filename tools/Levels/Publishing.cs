using Coppermere.Player;
using Tarnwick;
using Utility;
using VelModule.ContentBundleManager;

namespace Coppermere.Levels;

/// <summary>Uploads the levels to the place where the game looks for newer levels.</summary>
internal static class Publishing
{
    private const string Shipped = "src/Content/version.json"; // the version list that is shipped with the game

    private static readonly string[] Systems = [Literals.LinuxPlayer, Literals.OSXPlayer, Literals.WindowsPlayer]; // operating systems; all get the same levels

    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(10);

    public static int Run(string[] arguments)
    {
        if (arguments is not [var place, .. var options]) return Command.WrongArguments;
        var destination = ContentUpdate.StorageOf(place);
        if (destination is FolderStorage && place.Contains("://", StringComparison.Ordinal))
            throw new FormatException($"{place} must begin with https:// or gs://, or be a folder.");
        var content = Directory.CreateTempSubdirectory().FullName;
        try
        {
            if (Packing.ConvertLevels(LevelFile.Sources, content) is not 0 and var failure) return failure;
            foreach (var table in Directory.EnumerateFiles(LevelFile.Sources, "*.json"))
                File.Copy(table, Path.Combine(content, LevelFiles.Folder, Path.GetFileName(table)));
            var published = Publish(destination, content, !options.Contains("--players"), options.Contains("--first"))
                .GetAwaiter().GetResult();
            foreach (var (bundle, version) in published)
                Console.WriteLine($"Version {version.Version} of {bundle} is published for {(version.IsTestVersion ? "testers" : "all players")} "
                    + $"with version {version.MinAppVersion} of the game or newer.");
            return 0;
        }
        finally
        {
            Directory.Delete(content, recursive: true);
        }
    }

    /// <param name="storage">Destination of the upload.</param>
    /// <param name="content">Folder with a bundle for each set of levels.</param>
    /// <param name="isTest">Only testers get the new version.</param>
    /// <param name="isFirst">Allows a destination without a version list.</param>
    /// <returns>The new version of each bundle, by the bundle's name.</returns>
    /// <exception cref="FormatException">
    /// The game doesn't know a bundle, or the version list can't be read. In that case the list may still exist, and a new one would hide all
    /// published versions.
    /// </exception>
    internal static async Task<Dictionary<string, ContentBundleVersion>> Publish(IStorage storage, string content, bool isTest, bool isFirst)
    {
        var database = new FirebaseDatabase(storage);
        var versions = (await ContentBundleVersionHelper.DownloadVersionAsync(database, Systems[0], Timeout))?.VersionDict.ToDictionary() ?? [];
        if (versions.Count == 0 && !isFirst)
            throw new FormatException("Cannot read the version list in this place. If nothing has been published there yet, add --first.");

        var shipped = SerializeHelper.Deserialize<ContentBundleVersionCatalog>(await File.ReadAllTextAsync(Shipped))!.VersionDict;
        var bundles = Directory.GetDirectories(Path.Combine(content, Packing.Bundles))
            .Order(StringComparer.Ordinal).Select(folder => $"{Packing.Bundles}/{Path.GetFileName(folder)}").ToArray();
        if (Array.Find(bundles, bundle => !shipped.ContainsKey(bundle)) is { } unknown)
            throw new FormatException($"{Shipped} doesn't contain {unknown}, so the game would never download it.");

        var added = new Dictionary<string, ContentBundleVersion>();
        foreach (var bundle in bundles)
        {
            var published = versions.GetValueOrDefault(bundle, []);
            added[bundle] = new(shipped[bundle].Concat(published).Select(version => version.Version).DefaultIfEmpty().Max() + 1, Platform.Version, isTest);
            await Upload(storage, bundle, Path.Combine(content, bundle), added[bundle].Version);
            versions[bundle] = [.. published, added[bundle]];
        }

        var catalog = new ContentBundleVersionCatalog(versions).OnBeforeSerialize();
        // The version lists are written after the files, so that the game never looks for missing files. The next upload reads the list that is
        // written last: if this upload is interrupted, the next one repeats it.
        foreach (var system in Systems.Reverse())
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
