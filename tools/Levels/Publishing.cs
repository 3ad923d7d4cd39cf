using Coppermere.Player;
using Tarnwick;
using Utility;
using VelModule.ContentBundleManager;

namespace Coppermere.Levels;

/// <summary>Brings the levels to where the games of players look for newer ones.</summary>
internal static class Publishing
{
    private const string Bundle = "dataset/master";
    private const string Shipped = "src/Content/version.json"; // the list that comes with the game

    private static readonly string[] Systems = [Literals.LinuxPlayer, Literals.OSXPlayer, Literals.WindowsPlayer]; // all have the same levels

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    public static int Run(string[] arguments)
    {
        if (arguments is not [var place, .. var options]) throw new FormatException("Name the folder or the address that the configuration has as \"contentFolder\".");
        var content = Directory.CreateTempSubdirectory().FullName;
        try
        {
            if (Packing.ConvertLevels(LevelFile.Sources, content) is not 0 and var failure) return failure;
            foreach (var table in Directory.EnumerateFiles(LevelFile.Sources, "*.json")) File.Copy(table, Path.Combine(content, LevelFiles.Folder, Path.GetFileName(table)));
            var version = Publish(ContentUpdate.StorageOf(place), Path.Combine(content, Bundle), !options.Contains("--players"), options.Contains("--first")).GetAwaiter().GetResult();
            Console.WriteLine($"Version {version.Version} of the levels is there for {(version.IsTestVersion ? "testers" : "all players")} with version {version.MinAppVersion} of the game or newer.");
            return 0;
        }
        finally
        {
            Directory.Delete(content, recursive: true);
        }
    }

    /// <param name="storage">Where it goes.</param>
    /// <param name="folder">All that is in the bundle.</param>
    /// <param name="isTest">Only testers get it.</param>
    /// <param name="isFirst">Nothing was there before.</param>
    /// <exception cref="FormatException">There is no list of versions. It may only be out of reach, and a new one would hide all that it names.</exception>
    internal static async Task<ContentBundleVersion> Publish(IStorage storage, string folder, bool isTest, bool isFirst)
    {
        var database = new FirebaseDatabase(storage);
        var versions = (await ContentBundleVersionHelper.DownloadVersionAsync(database, Systems[0], Patience))?.VersionDict.ToDictionary() ?? [];
        if (versions.Count == 0 && !isFirst) throw new FormatException("No list of versions can be read there. \"--first\" begins one.");

        var shipped = SerializeHelper.Deserialize<ContentBundleVersionCatalog>(await File.ReadAllTextAsync(Shipped))!.VersionDict[Bundle];
        var published = versions.GetValueOrDefault(Bundle, []);
        var version = new ContentBundleVersion(shipped.Concat(published).Max(one => one.Version) + 1, Platform.Version, isTest);
        var file = Path.GetTempFileName();
        try
        {
            BundleFile.Write(folder, file);
            foreach (var system in Systems) await storage.UploadFile(ContentBundleHelper.GetRemotePath(Bundle, system, version.Version), file);
        }
        finally
        {
            File.Delete(file);
        }
        versions[Bundle] = [.. published, version];
        var catalog = new ContentBundleVersionCatalog(versions).OnBeforeSerialize();
        foreach (var system in Systems.Reverse()) // last: nobody looks for what isn't there yet
            await database.SetValueAsyncEditorOnly(ContentBundleVersionHelper.GetRemoteVersionPath(system), catalog);
        return version;
    }
}
