using Tarnwick;
using VovUzorudid.Cmp;
using VovUzorudid.Ump;

namespace Coppermere.Services.Tests;

public sealed class ConsentTests : ServicesFixture
{
    [Test]
    public void Terms_agreed_to_long_ago_stay_agreed_until_they_are_withdrawn()
    {
        Preferences.Current.SetInt("TW_TermsAgree", 1);
        StartServices();
        Assert.That(Platform.IsTOSAgreed);
        Platform.IsTOSAgreed = false;
        Restart();
        StartServices();
        Assert.That(Platform.IsTOSAgreed, Is.False);
    }

    [Test]
    public void Who_agrees_to_targeted_ads_is_remembered_with_the_time_of_his_first_yes()
    {
        var heard = new List<string>();
        Platform.OnChangeConsentAgree += (_, _) => throw new InvalidOperationException("listener");
        Platform.OnChangeConsentAgree += (kind, isAgreed) => heard.Add($"{kind} {isAgreed}");
        Assert.That(Platform.IsShownTargetingAdsAgreed, Is.False);
        Platform.IsTargetingAdsAgreed = true;
        Assert.That(Platform.GetTargetingAdsAgreedTime(), Is.Not.Empty);
        Platform.IsTargetingAdsAgreed = false;
        Assert.That(Platform.GetTargetingAdsAgreedTime(), Is.Empty);
        Assert.That((Platform.IsTargetingAdsAgreed, Platform.IsShownTargetingAdsAgreed), Is.EqualTo((false, true)));
        Assert.That(heard, Is.EqualTo(new[] { "Targeting_Ads_Agreed True", "Targeting_Ads_Agreed False" }));
        Assert.That(TakeErrors(), Has.Length.EqualTo(2));
    }

    [TestCase("", "a", true)] // the first run
    [TestCase("a", "a", true)]
    [TestCase("a", "b", false)]
    [TestCase("a", "", false)]
    [TestCase("", "Brindle", false)] // asks all who come from a version that kept no publisher
    [TestCase("Brindle", "Brindle", true)]
    public void Another_publisher_asks_anew(string before, string now, bool staysAgreed)
    {
        Preferences.Current.SetString("publishertransfer_before_publisher_key", before);
        Configure($$"""{ "pubid": "{{now}}" }""");
        Platform.IsTOSAgreed = true;
        StartServices();
        Assert.That((Platform.IsTOSAgreed, Platform.IsShownTOSAgreed), Is.EqualTo((staysAgreed, staysAgreed)));
    }

    [TestCase("", false)]
    [TestCase("000", false)] // all refused
    [TestCase("010", true)]
    [TestCase("1", true)]
    public void A_form_has_a_yes_where_a_partner_has_one(string consents, bool isAgreed)
    {
        CMPDataAccess.SetVendorConsents(consents);
        Assert.That(CMPDataAccess.IsAgreed(), Is.EqualTo(isAgreed));
    }

    [Test]
    public void A_form_that_fails_answers_too()
    {
        Assert.That(UmpHelper.ShowConsent().Result.Status, Is.EqualTo(UmpStatusType.NoInstance));
        UmpHelper.SetUmpConsent(new BrokenForm());
        Assert.That(UmpHelper.ShowConsent().Result, Is.EqualTo(new UmpResult(UmpStatusType.ShowError, "form")));
        Assert.That(UmpHelper.ShowConsentAgain().Result, Is.EqualTo(new UmpResult(UmpStatusType.ShowError, "form")));
    }

    [Test]
    public void No_line_leaves_the_device_before_the_player_has_agreed()
    {
        var gate = new DebuggerInitializer();
        Assert.That(gate.IsDebuggerBlocked());
        StartServices();
        Assert.That(gate.IsDebuggerBlocked());
        Platform.IsTOSAgreed = true;
        Assert.That(gate.IsDebuggerBlocked(), Is.False);
    }

    [TestCase("DE", true)]
    [TestCase("US", false)]
    [TestCase("BR", true)]
    public void Some_countries_ask_for_consent(string country, bool asks) =>
        Assert.That(Platform.IsNeedTargetingAdsAgree(country), Is.EqualTo(asks));

    private sealed class BrokenForm : IUmpConsent
    {
        public Task<UmpResult> Show() => throw new InvalidOperationException("form");

        public Task<UmpResult> ShowAgain() => Show();
    }
}
