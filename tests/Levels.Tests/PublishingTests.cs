using VelModule.ContentBundleManager;

namespace Coppermere.Levels.Tests;

public sealed class PublishingTests
{
    private const string Bundle = "dataset/master";

    private string _before;
    private string _folder;

    [SetUp]
    public void CreateLevels()
    {
        _before = Directory.GetCurrentDirectory();
        _folder = Directory.CreateTempSubdirectory().FullName;
        Directory.SetCurrentDirectory(_folder);
        Directory.CreateDirectory("src/Content");
        File.WriteAllText("src/Content/version.json",
            """{ "versionDict": { "dataset/master": [{ "version": 1, "minAppVersion": "1.0" }], "dataset/b": [] } }""");
        Directory.CreateDirectory(Path.Combine(_folder, "place"));
        Write("master", "1.txt");
        Write("b", "2.txt");
    }

    [TearDown]
    public void RestoreFolder() => Directory.SetCurrentDirectory(_before);

    [Test]
    public async Task Levels_are_published_for_testers_first_and_then_for_everybody()
    {
        var storage = new FolderStorage(Path.Combine(_folder, "place"));
        Assert.That(() => Publish(storage), Throws.TypeOf<FormatException>(), "a list that can't be read is not replaced");
        var first = await Publish(storage, isFirst: true);
        var second = await Publish(storage, isTest: false);
        Assert.That((first[Bundle].Version, first[Bundle].IsTestVersion, second[Bundle].Version, second[Bundle].IsTestVersion),
            Is.EqualTo((2, true, 3, false)), "the game ships with version 1");

        if (!OperatingSystem.IsWindows())
        {
            var files = Directory.EnumerateFiles(Path.Combine(_folder, "place"), "*", SearchOption.AllDirectories);
            Assert.That(files.Select(File.GetUnixFileMode),
                Is.All.EqualTo(File.GetUnixFileMode(Path.Combine(_folder, Bundle, "Assets", "1.txt"))), "other users can read the files");
        }
        foreach (var system in (string[])[Literals.WindowsPlayer, Literals.LinuxPlayer, Literals.OSXPlayer])
        {
            var catalog = await ContentBundleVersionHelper.DownloadVersionAsync(new FirebaseDatabase(storage), system, TimeSpan.FromSeconds(10));
            Assert.That(catalog!.VersionDict[Bundle], Is.EqualTo(new[] { first[Bundle], second[Bundle] }));
            Assert.That(catalog.VersionDict["dataset/b"].Select(version => version.Version), Is.EqualTo(new[] { 1, 2 }));
            var bundle = Path.Combine(_folder, "place", ContentBundleHelper.GetRemotePath(Bundle, system, 3).Replace('|', '/'));
            Assert.That(BundleFile.Read(bundle, File.ReadAllBytes(bundle))!.Keys, Is.EqualTo(new[] { "Assets/1" }));
        }
    }

    [Test]
    public void Sets_unknown_to_the_game_are_refused()
    {
        Write("c", "3.txt");
        Assert.That(() => Publish(new FolderStorage(Path.Combine(_folder, "place")), isFirst: true),
            Throws.TypeOf<FormatException>().With.Message.Contains("dataset/c"));
        Assert.That(Directory.EnumerateFileSystemEntries(Path.Combine(_folder, "place")), Is.Empty);
    }

    private void Write(string set, string file)
    {
        var folder = Directory.CreateDirectory(Path.Combine(_folder, "dataset", set, "Assets")).FullName;
        File.WriteAllText(Path.Combine(folder, file), "new");
    }

    private Task<Dictionary<string, ContentBundleVersion>> Publish(IStorage storage, bool isTest = true, bool isFirst = false) =>
        Publishing.Publish(storage, _folder, isTest, isFirst);
}
