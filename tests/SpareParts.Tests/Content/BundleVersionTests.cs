using VelModule.ContentBundleManager;

namespace Coppermere.SpareParts.Tests;

public sealed class BundleVersionTests
{
    [Test]
    public void Of_two_versions_the_higher_is_newer_whoever_may_use_it()
    {
        var old = new ContentBundleVersion(2, "9.0");
        var test = new ContentBundleVersion(3, "1.0", IsTestVersion: true);
        var now = new ContentBundleVersion(3, "2.0");
        Assert.That(new[] { old < test, test > old, now <= test, now >= test }, Is.All.True);
        Assert.That(new[] { test < old, now < test, now > test, now == test }, Is.All.False);
        Assert.That($"{test}", Is.EqualTo("Version: 3, MinAppVer: 1.0, isTestVer: True"));
    }

    [Test]
    public void A_bundle_has_its_own_place_in_the_list_of_a_system() => Assert.That(
        ContentBundleVersionHelper.GetRemoteVersionPath(Literals.Android, "dataset/master"), Is.EqualTo("version_data/Android/versionDict/dataset|master"));
}
