using VelModule.ContentBundleManager;

namespace Coppermere.SpareParts.Tests;

public sealed class BundleVersionTests
{
    [Test]
    public void Versions_are_compared_by_number_only()
    {
        var old = new ContentBundleVersion(2, "9.0");
        var test = new ContentBundleVersion(3, "1.0", IsTestVersion: true);
        var now = new ContentBundleVersion(3, "2.0");
        Assert.That(new[] { old < test, test > old, now <= test, now >= test }, Is.All.True);
        Assert.That(new[] { test < old, now < test, now > test, now == test }, Is.All.False);
        Assert.That($"{test}", Is.EqualTo("Version: 3, MinAppVer: 1.0, isTestVer: True"));
    }

    [Test]
    public void Version_path_contains_platform_and_bundle() => Assert.That(
        ContentBundleVersionHelper.GetRemoteVersionPath(Literals.Android, "dataset/master"), Is.EqualTo("version_data/Android/versionDict/dataset|master"));
}
