using Coppermere.Content;
using VelModule.ContentBundleManager;
using VelModule.Core;

namespace Coppermere.Services.Tests.Content;

public sealed class ContentUpdateTests : ServicesFixture
{
    private const string ListTemplate = """{ "versionDict": { "levels": [{ "version": VERSION, "minAppVersion": "1.0", "isTestVersion": TEST }] } }""";

    private string _folder;
    private string _versionList;

    [SetUp]
    public void Publish()
    {
        _folder = Directory.CreateTempSubdirectory().FullName;
        var source = Directory.CreateDirectory(Path.Combine(_folder, "source")).FullName;
        var platform = ContentBundleHelper.GetCurrentRuntimePlatformString();
        var bundle = Path.Combine(_folder, "storage", ContentBundleHelper.GetRemotePath("levels", platform, 2));
        _versionList = Path.Combine(_folder, "storage", "storage_metadata", ContentBundleVersionHelper.GetRemoteVersionPath(platform) + ".json");
        foreach (var file in (string[])[bundle, _versionList]) Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(Path.Combine(source, "first.txt"), "new");
        BundleFile.Write(source, bundle);
        File.WriteAllText(_versionList, ListTemplate.Replace("VERSION", "2").Replace("TEST", "true"));
    }

    [Test]
    public void Test_levels_are_loaded_and_removed_with_the_setting()
    {
        Assert.That(Start(), Is.EqualTo("old"), "players don't get them yet");
        ContentUpdate.UseTestLevelData = true;
        Assert.That(Start(timeout: 10_000), Is.EqualTo("new"));
        Assert.That(ContentUpdate.Progress is { BytesTransferred: > 0 } progress && progress.BytesTransferred == progress.TotalByteCount);
        ContentUpdate.UseTestLevelData = false;
        Assert.That(Start(), Is.EqualTo("old"));
    }

    [Test]
    public void Players_levels_are_downloaded_after_the_test_levels_were_switched_off()
    {
        ContentUpdate.UseTestLevelData = true;
        Assert.That(Start(timeout: 10_000), Is.EqualTo("new"));
        ContentUpdate.UseTestLevelData = false;
        File.WriteAllText(_versionList, ListTemplate.Replace("VERSION", "2").Replace("TEST", "false"));
        Assert.That(Start(timeout: 10_000), Is.EqualTo("new"));
    }

    [Test]
    public void Failed_check_for_levels_is_repeated_at_the_next_start()
    {
        ContentUpdate.UseTestLevelData = false;
        Directory.Move(Path.Combine(_folder, "storage"), Path.Combine(_folder, "away"));
        Start();
        Directory.Move(Path.Combine(_folder, "away"), Path.Combine(_folder, "storage"));
        File.WriteAllText(_versionList, ListTemplate.Replace("VERSION", "2").Replace("TEST", "false"));
        Assert.That(Start(timeout: 10_000), Is.EqualTo("new"));
    }

    [Test]
    public void Newer_levels_are_checked_every_six_hours()
    {
        const string lastCheckKey = "ASSET_BUNDLE_VERSION_CHECK_KEY";
        Start();
        SpinWait.SpinUntil(() =>
        {
            Loop.Step();
            return Preferences.Current.HasKey(lastCheckKey);
        }, 10_000);
        File.WriteAllText(_versionList, ListTemplate.Replace("VERSION", "2").Replace("TEST", "false"));
        Assert.That(Start(), Is.EqualTo("old"));
        new DateTimePreferences(lastCheckKey, default).Set(DateTime.UtcNow.AddHours(-7));
        Assert.That(Start(timeout: 10_000), Is.EqualTo("new"));
    }

    /// <param name="timeout">How long the test waits for the new levels to appear, in milliseconds.</param>
    private string? Start(int timeout = 300)
    {
        Restart();
        Ship(("vovuzorudid.configuration", $$"""{ "contentFolder": "{{Path.Combine(_folder, "storage").Replace('\\', '/')}}" }"""),
            (ContentBundleVersionHelper.CatalogPath, ListTemplate.Replace("VERSION", "1").Replace("TEST", "false")), ("levels/first", "old"));
        new ContentUpdate(Path.Combine(_folder, "player")).Initialize();
        SpinWait.SpinUntil(() =>
        {
            Loop.Step();
            return Resources.Current.Text("levels/first") == "new";
        }, timeout);
        return Resources.Current.Text("levels/first");
    }
}
