using Coppermere.Content;
using VelModule.ContentBundleManager;
using VelModule.Core;

namespace Coppermere.Services.Tests.Content;

public sealed class ContentUpdateTests : ServicesFixture
{
    private const string List = """{ "versionDict": { "levels": [{ "version": VERSION, "minAppVersion": "1.0", "isTestVersion": TEST }] } }""";

    private string _folder;
    private string _list; // list of versions

    [SetUp]
    public void Publish()
    {
        _folder = Directory.CreateTempSubdirectory().FullName;
        var source = Directory.CreateDirectory(Path.Combine(_folder, "source")).FullName;
        var system = ContentBundleHelper.GetCurrentRuntimePlatformString();
        var bundle = Path.Combine(_folder, "place", ContentBundleHelper.GetRemotePath("levels", system, 2));
        _list = Path.Combine(_folder, "place", "storage_metadata", ContentBundleVersionHelper.GetRemoteVersionPath(system) + ".json");
        foreach (var file in (string[])[bundle, _list]) Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(Path.Combine(source, "first.txt"), "new");
        BundleFile.Write(source, bundle);
        File.WriteAllText(_list, List.Replace("VERSION", "2").Replace("TEST", "true"));
    }

    [Test]
    public void Test_levels_are_loaded_and_removed_with_the_setting()
    {
        Assert.That(Start(), Is.EqualTo("old"), "players don't get them yet");
        ContentUpdate.UseTestLevelData = true;
        Assert.That(Start(patience: 10_000), Is.EqualTo("new"));
        Assert.That(ContentUpdate.Progress is { BytesTransferred: > 0 } progress && progress.BytesTransferred == progress.TotalByteCount);
        ContentUpdate.UseTestLevelData = false;
        Assert.That(Start(), Is.EqualTo("old"));
    }

    [Test]
    public void Failed_check_for_levels_is_repeated_at_the_next_start()
    {
        ContentUpdate.UseTestLevelData = false;
        Directory.Move(Path.Combine(_folder, "place"), Path.Combine(_folder, "away"));
        Start();
        Directory.Move(Path.Combine(_folder, "away"), Path.Combine(_folder, "place"));
        File.WriteAllText(_list, List.Replace("VERSION", "2").Replace("TEST", "false"));
        Assert.That(Start(patience: 10_000), Is.EqualTo("new"));
    }

    [Test]
    public void Newer_levels_are_checked_every_six_hours()
    {
        const string lastLook = "ASSET_BUNDLE_VERSION_CHECK_KEY";
        Start();
        SpinWait.SpinUntil(() =>
        {
            Loop.Step();
            return Preferences.Current.HasKey(lastLook);
        }, 10_000);
        File.WriteAllText(_list, List.Replace("VERSION", "2").Replace("TEST", "false"));
        Assert.That(Start(), Is.EqualTo("old"));
        new DateTimePreferences(lastLook, default).Set(DateTime.UtcNow.AddHours(-7));
        Assert.That(Start(patience: 10_000), Is.EqualTo("new"));
    }

    /// <param name="patience">Maximum time to wait for new levels, in milliseconds.</param>
    private string? Start(int patience = 300)
    {
        Restart();
        Ship(("vovuzorudid.configuration", $$"""{ "contentFolder": "{{Path.Combine(_folder, "place").Replace('\\', '/')}}" }"""),
            (ContentBundleVersionHelper.CatalogPath, List.Replace("VERSION", "1").Replace("TEST", "false")), ("levels/first", "old"));
        new ContentUpdate(Path.Combine(_folder, "player")).Initialize();
        SpinWait.SpinUntil(() =>
        {
            Loop.Step();
            return Resources.Current.Text("levels/first") == "new";
        }, patience);
        return Resources.Current.Text("levels/first");
    }
}
