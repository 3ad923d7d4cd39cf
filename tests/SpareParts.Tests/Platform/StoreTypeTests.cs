using VovUzorudid.Core;

namespace Coppermere.SpareParts.Tests;

public sealed class StoreTypeTests
{
    [TestCase(StoreType.GoogleStore, "android", "go")]
    [TestCase(StoreType.WindowsStandAlone, "windowsstandalone", "windowsstandalone")]
    [TestCase(StoreType.LinuxStandAlone, "linux", "linux")]
    public void Finds_stores_by_label_and_abbreviation(StoreType store, string label, string abbr)
    {
        Assert.That((store.ToLabel(), store.ToAbbr()), Is.EqualTo((label, abbr)));
        Assert.That((StoreTypeExtensions.FromLabel(label.ToUpperInvariant()), StoreTypeExtensions.FromAbbr(abbr)), Is.EqualTo((store, store)));
    }

    [Test]
    public void Unknown_labels_return_none() => Assert.That(StoreTypeExtensions.FromLabel("playstore"), Is.EqualTo(StoreType.None));

    [Test]
    public void Undefined_stores_have_no_names() => Assert.That(((StoreType)9).ToLabel() + ((StoreType)9).ToAbbr(), Is.Empty);
}
