using VovUzorudid.Core;

namespace Coppermere.Services.Tests;

public sealed class PreferencesUtilTests : ServicesFixture
{
    [SetCulture("th-TH")] // the Thai calendar is 543 years ahead
    [TestCase("2024-03-01 09:05:07", true)]
    [TestCase("2024/03/01 09:05:07", false)]
    [TestCase("", false)]
    public void Stored_dates_do_not_depend_on_the_locale(string stored, bool isDate)
    {
        var (date, other) = (new DateTime(2024, 3, 1, 9, 5, 7), new DateTime(2020, 1, 1));
        if (isDate) PreferencesUtil.SetDateTime("day", date);
        else Preferences.Current.SetString("day", stored);
        Assert.That(Preferences.Current.GetString("day"), Is.EqualTo(stored));
        Assert.That(PreferencesUtil.GetDateTime("day", other), Is.EqualTo(isDate ? date : other));
        Assert.That(PreferencesUtil.GetDateTime("missing", other), Is.EqualTo(other));
    }

    [Test]
    public void Default_is_used_only_for_missing_values()
    {
        Assert.That((PreferencesUtil.GetBool("switch"), PreferencesUtil.GetBool("switch", true)), Is.EqualTo((false, true)));
        PreferencesUtil.SetBool("switch", false);
        Assert.That(PreferencesUtil.GetBool("switch", true), Is.False);
    }
}
