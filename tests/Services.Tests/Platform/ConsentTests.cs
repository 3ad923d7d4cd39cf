using Tarnwick;
using VovUzorudid.Cmp;
using VovUzorudid.Ump;

namespace Coppermere.Services.Tests;

public sealed class ConsentTests : ServicesFixture
{
    [Test]
    public void Consent_of_old_versions_is_kept_until_withdrawn()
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
    public void Statistics_are_kept_while_the_answer_about_them_is_not_known()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        Preferences.Current = new(folder);
        Assert.That(Platform.IsTOSUnanswered, "they may be deleted");
        Preferences.Current = new(folder) { IsOpenElsewhere = true };
        Assert.That(Platform.IsTOSUnanswered, Is.False, "the player may answer in the other window");
        using (File.Create(Path.Combine(folder, "preferences.json"))) Preferences.Current = new(folder);
        Assert.That(Platform.IsTOSUnanswered, Is.False, "the file was locked");
    }

    [Test]
    public void Consent_to_targeted_ads_is_stored_with_its_time()
    {
        var changes = new List<string>();
        Platform.OnChangeConsentAgree += (_, _) => throw new InvalidOperationException("listener");
        Platform.OnChangeConsentAgree += (kind, isAgreed) => changes.Add($"{kind} {isAgreed}");
        Assert.That(Platform.IsShownTargetingAdsAgreed, Is.False);
        Platform.IsTargetingAdsAgreed = true;
        Assert.That(Platform.GetTargetingAdsAgreedTime(), Is.Not.Empty);
        Platform.IsTargetingAdsAgreed = false;
        Assert.That(Platform.GetTargetingAdsAgreedTime(), Is.Empty);
        Assert.That((Platform.IsTargetingAdsAgreed, Platform.IsShownTargetingAdsAgreed), Is.EqualTo((false, true)));
        Assert.That(changes, Is.EqualTo(new[] { "Targeting_Ads_Agreed True", "Targeting_Ads_Agreed False" }));
        Assert.That(TakeErrors(), Has.Length.EqualTo(2));
    }

    [TestCase("", "a", true)] // no publisher is stored, as in the first run of the game
    [TestCase("a", "a", true)]
    [TestCase("a", "b", false)]
    [TestCase("a", "", false)]
    [TestCase("", "Brindle", false)] // this publisher also asks players for whom no publisher is stored
    [TestCase("Brindle", "Brindle", true)]
    public void New_publisher_resets_the_consent(string before, string now, bool staysAgreed)
    {
        Preferences.Current.SetString("publishertransfer_before_publisher_key", before);
        Configure($$"""{ "pubid": "{{now}}" }""");
        Platform.IsTOSAgreed = true;
        StartServices();
        Assert.That((Platform.IsTOSAgreed, Platform.IsShownTOSAgreed), Is.EqualTo((staysAgreed, staysAgreed)));
    }

    [TestCase("", false)]
    [TestCase("000", false)] // the player rejected all three partners
    [TestCase("010", true)]
    [TestCase("1", true)]
    public void Consent_form_is_agreed_if_one_partner_is_accepted(string consents, bool isAgreed)
    {
        CMPDataAccess.SetVendorConsents(consents);
        Assert.That(CMPDataAccess.IsAgreed(), Is.EqualTo(isAgreed));
    }

    [Test]
    public void Failing_consent_form_returns_an_error()
    {
        Assert.That(UmpHelper.ShowConsent().Result.Status, Is.EqualTo(UmpStatusType.NoInstance));
        UmpHelper.SetUmpConsent(new BrokenForm());
        Assert.That(UmpHelper.ShowConsent().Result, Is.EqualTo(new UmpResult(UmpStatusType.ShowError, "form")));
        Assert.That(UmpHelper.ShowConsentAgain().Result, Is.EqualTo(new UmpResult(UmpStatusType.ShowError, "form")));
    }

    [Test]
    public void Remote_log_is_blocked_until_the_player_agrees()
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
    public void Consent_is_required_only_in_some_countries(string country, bool asks) =>
        Assert.That(Platform.IsNeedTargetingAdsAgree(country), Is.EqualTo(asks));

    private sealed class BrokenForm : IUmpConsent
    {
        public Task<UmpResult> Show() => throw new InvalidOperationException("form");

        public Task<UmpResult> ShowAgain() => Show();
    }
}
