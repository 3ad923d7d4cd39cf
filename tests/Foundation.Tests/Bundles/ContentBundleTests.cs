using System.Diagnostics;
using System.IO.Compression;
using System.Text;
using Coppermere.Content;
using Coppermere.Storage;
using VelModule.ContentBundleManager;
using VelModule.Utility;

namespace Coppermere.Foundation.Tests.Bundles;

/// <summary>In these tests, the game ships with version 2 of its levels.</summary>
public sealed class ContentBundleTests
{
    private const string Levels = "dataset/master";

    private const double LongTimeout = 10, ShortTimeout = 1; // seconds; long enough for a busy computer

    private readonly Preferences _preferences = Preferences.Current;
    private string _folder;
    private GameLoop _loop;
    private readonly List<DownloadInfo> _progress = [];

    private string Remote => Path.Combine(_folder, "remote");

    private string VersionList => Path.Combine(Remote, "storage_metadata",
        ContentBundleVersionHelper.GetRemoteVersionPath(ContentBundleHelper.GetCurrentRuntimePlatformString()) + ".json");

    private string Cached => Path.Combine(_folder, "player", "ContentBundleCaches", Levels);

    [SetUp]
    public void Open()
    {
        _loop = new();
        _progress.Clear();
        _folder = Directory.CreateTempSubdirectory().FullName;
        Preferences.Current = new();
    }

    [TearDown]
    public void Close()
    {
        Preferences.Current = _preferences;
        _loop.Dispose();
    }

    [TestCase(3, "3")]
    [TestCase(2, "2", TestName = "Bundle that isn't newer is ignored")]
    public void Newer_bundle_replaces_the_shipped_one(int published, string read)
    {
        Publish(published);
        Update();
        Assert.That((Read("level"), Read("other")), Is.EqualTo((read, "2")), "files that the bundle lacks come from the game");
        Assert.That(ContentBundleHelper.GetContentBundleVersion(Levels), Is.EqualTo(published));
        Assert.That(_progress.LastOrDefault(),
            Is.EqualTo(published > 2 ? new(new FileInfo(Cached).Length, new FileInfo(Cached).Length) : default(DownloadInfo)));
        Assert.That(Read("level", shipped: 4), Is.EqualTo("4"), "a newer shipped bundle takes precedence");
    }

    [Test]
    public void Testers_get_test_versions_until_the_cache_is_removed()
    {
        Publish(3, isTest: true);
        Assert.That((Update()?.Count, Update(isTest: true)?.Count, Read("level")), Is.EqualTo((0, 1, "3")));
        Bundles().RemoveCache();
        Assert.That((Read("level"), File.Exists(Cached)), Is.EqualTo(("2", false)));
    }

    [TestCase(0, TestName = "Truncated bundle replaces nothing")]
    [TestCase(1, TestName = "Bundle with a wrong checksum replaces nothing")]
    [TestCase(2, TestName = "Bundle with a damaged archive replaces nothing")]
    public void Damaged_bundle_replaces_nothing(int damage)
    {
        Publish(3);
        Update();
        Publish(4);
        Damage(FileOf(4), damage);
        Assert.That(Update(), Is.Empty);
        Assert.That((Read("level"), File.Exists(Cached + ".part")), Is.EqualTo(("3", false)));

        Damage(Cached, damage);
        Assert.That(Read("level"), Is.EqualTo("2"), "a damaged local bundle is replaced by the shipped one");
        Publish(3);
        Assert.That(Update(), Is.EqualTo(new[] { Levels }), "a damaged local bundle is downloaded again");
        Assert.That(Read("level"), Is.EqualTo("3"));
    }

    [Test]
    public void Stalled_download_is_canceled()
    {
        Publish(3);
        Assert.That(Update(new StalledStorage(Remote), timeout: ShortTimeout), Is.Empty);
        Assert.That(Read("level"), Is.EqualTo("2"));
    }

    [Test]
    public void Blocked_folder_does_not_block_the_caller()
    {
        if (OperatingSystem.IsWindows()) return; // the test needs a named pipe in a folder, which Windows doesn't support
        Directory.CreateDirectory(Path.GetDirectoryName(VersionList)!);
        using (var pipe = Process.Start("mkfifo", VersionList)) pipe.WaitForExit();
        Assert.That(Update(timeout: ShortTimeout), Is.Null);
    }

    [TestCase("1.5", false, 1)]
    [TestCase("2.0", false, 2)]
    [TestCase("2.0", true, 3)]
    [TestCase("0.9", true, 0)]
    public void Newest_version_must_be_compatible_with_the_game(string app, bool withTests, int version)
    {
        var catalog = new ContentBundleVersionCatalog(new Dictionary<string, ContentBundleVersion[]>
        {
            ["levels"] = [new(1, "1.0"), new(2, "2.0"), new(3, "2.0", IsTestVersion: true), new(4, "damaged")],
        });
        Assert.That(catalog.GetHighestAvailableVersion("levels", new(app), withTests), Is.EqualTo(version));
        Assert.That(catalog.GetHighestAvailableVersion("others", new(app), withTests), Is.Zero);
    }

    [TestCase("""{ "versionDict": { "dataset|master": [{ "version": 2, "minAppVersion": "1.0" }, null] } }""", 2)]
    [TestCase("""{ "versionDict": { "dataset/master": null } }""", 0)]
    public void Version_list_may_contain_escaped_names_and_empty_entries(string text, int version)
    {
        var shipped = Resources.InMemory(new Dictionary<string, byte[]>
        {
            [ContentBundleVersionHelper.CatalogPath] = Encoding.UTF8.GetBytes(text),
        });
        var versions = ContentBundleVersionHelper.LoadLocalVersionData(shipped);
        Assert.That(versions.GetHighestAvailableVersion("dataset/master", new(1, 0)), Is.EqualTo(version));
    }

    [Test]
    public void Each_platform_has_its_own_bundles() =>
        Assert.That(ContentBundleHelper.GetRemotePath(Levels, Literals.Android, 3), Is.EqualTo("Assets/ContentBundle/Android/dataset|master/ver_3"));

    private static string Catalog(int version, bool isTest = false) =>
        $$"""{ "versionDict": { "{{Levels}}": [{ "version": {{version}}, "minAppVersion": "1.0", "isTestVersion": {{(isTest ? "true" : "false")}} }] } }""";

    private static void Damage(string file, int damage)
    {
        if (damage == 2)
        {
            using var packed = new GZipStream(File.Create(file), CompressionLevel.Fastest);
            packed.Write(EndlessFile());
            return;
        }

        var bytes = File.ReadAllBytes(file);
        if (damage == 0) bytes = bytes[..^12];
        else bytes[^7] ^= 1; // changes a bit of the checksum
        File.WriteAllBytes(file, bytes);
    }

    /// <summary>Creates the header of an archive entry that claims to be 8 GB long.</summary>
    private static byte[] EndlessFile()
    {
        var header = new byte[512];
        (int, string)[] fields =
        [
            (0, "level.txt"), (100, "0000644"), (124, "77777777777"), (136, "00000000000"), (148, "        "), (156, "0"), (257, "ustar\000"),
        ];
        foreach (var (offset, text) in fields)
            Encoding.ASCII.GetBytes(text).CopyTo(header, offset);
        Encoding.ASCII.GetBytes($"{Convert.ToString(header.Sum(part => part), 8)}\0").CopyTo(header, 148);
        return header;
    }

    private ContentBundleHelper Bundles(int shipped = 2) => new(
        Resources.InMemory(new Dictionary<string, byte[]>
        {
            [ContentBundleVersionHelper.CatalogPath] = Encoding.UTF8.GetBytes(Catalog(shipped)),
            [Levels + "/level"] = Encoding.UTF8.GetBytes($"{shipped}"),
            [Levels + "/other"] = Encoding.UTF8.GetBytes($"{shipped}"),
        }),
        Path.Combine(_folder, "player"), new(24, 1));

    private string? Read(string path, int shipped = 2) => Bundles(shipped).InitializeOffline().Text($"{Levels}/{path}");

    private IReadOnlyList<string>? Update(IStorage? storage = null, bool isTest = false, double timeout = LongTimeout)
    {
        var update = Bundles().InitializeAsync(storage ?? new FolderStorage(Remote), isTest, _progress.Add, TimeSpan.FromSeconds(timeout));
        Assert.That(SpinWait.SpinUntil(() =>
        {
            _loop.Step();
            return update.IsCompleted;
        }, millisecondsTimeout: 30_000));
        return update.Result;
    }

    private string FileOf(int version) =>
        Path.Combine(Remote, ContentBundleHelper.GetRemotePath(Levels, ContentBundleHelper.GetCurrentRuntimePlatformString(), version).Replace('|', '/'));

    private void Publish(int version, bool isTest = false)
    {
        var source = Directory.CreateDirectory(Path.Combine(_folder, "source")).FullName;
        foreach (var file in (string[])[VersionList, FileOf(version)]) Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(VersionList, Catalog(version, isTest).Replace(Levels, Levels.ChangeForbiddenChar()));
        File.WriteAllText(Path.Combine(source, "level.txt"), $"{version}");
        BundleFile.Write(source, FileOf(version));
    }

    /// <summary>Storage that delivers the list of versions, but never a bundle.</summary>
    private sealed class StalledStorage(string folder) : StreamStorage
    {
        public override Task<bool> InitializeAsync(CancellationToken cancellationToken) => Task.FromResult(true);

        public override string GetStorageBucketName() => "stalled";

        public override Task UploadFile(string remoteFilePath, string localFilePath, string contentType = "") => throw new NotSupportedException();

        protected override async Task<(Stream Source, long Length)?> OpenAsync(string path, CancellationToken cancellationToken)
        {
            if (!path.EndsWith(".json", StringComparison.Ordinal)) await Task.Delay(Timeout.Infinite, cancellationToken);
            return (File.OpenRead(Path.Combine(folder, path.Replace('|', '/'))), 0);
        }
    }
}
