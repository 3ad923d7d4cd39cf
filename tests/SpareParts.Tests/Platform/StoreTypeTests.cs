using VovUzorudid.Core;

namespace Coppermere.SpareParts.Tests;

public sealed class StoreTypeTests
{
    [TestCase(StoreType.GoogleStore, "android", "go")]
    [TestCase(StoreType.WindowsStandAlone, "windowsstandalone", "windowsstandalone")]
    [TestCase(StoreType.LinuxStandAlone, "linux", "linux")]
    public void Each_store_is_found_by_its_names(StoreType store, string label, string abbr)
    {
        Assert.That((store.ToLabel(), store.ToAbbr()), Is.EqualTo((label, abbr)));
        Assert.That((StoreTypeExtensions.FromLabel(label.ToUpperInvariant()), StoreTypeExtensions.FromAbbr(abbr)), Is.EqualTo((store, store)));
    }

    [Test]
    public void An_unknown_store_is_none() => Assert.That(StoreTypeExtensions.FromLabel("playstore"), Is.EqualTo(StoreType.None));

    [Test]
    public void A_store_of_a_later_version_has_no_name() => Assert.That(((StoreType)9).ToLabel() + ((StoreType)9).ToAbbr(), Is.Empty);
}
