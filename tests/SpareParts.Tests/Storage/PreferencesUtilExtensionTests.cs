using VovUzorudid.Core;

namespace Coppermere.SpareParts.Tests;

public sealed class PreferencesUtilExtensionTests : ServicesFixture
{
    [Test]
    public void Default_is_returned_only_for_missing_keys()
    {
        string[] other = ["other"];
        Assert.That(PreferencesUtil.GetObject("list", other), Is.SameAs(other));
        PreferencesUtil.SetObject("list", new[] { "a" });
        Assert.That(PreferencesUtil.GetObject("list", other), Is.EqualTo(new[] { "a" }));
        Preferences.Current.SetString("list", "");
        Assert.That(PreferencesUtil.GetObject("list", other), Is.Null);
    }
}
