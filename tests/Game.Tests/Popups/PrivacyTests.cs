using System.Text;
using Coppermere.Content;
using Coppermere.Storage;
using Tarnwick;
using Tarnwick.Native;
using VelModule.Core;
using VelModule.Localization;
using VelModule.Lynxwood;
using VelModule.TWConsent;
using VovUzorudid.Cmp;
using VovUzorudid.Ump;

namespace Custom.Tests.Popups;

public sealed class PrivacyTests
{
    private GameScreen _game;

    [SetUp]
    public void Open()
    {
        _game = new();
        SetCountry("DE");
    }

    [TearDown]
    public void Close() => _game.Dispose();

    [TestCase("No, thanks", false)]
    [TestCase("Yes, sure", true)]
    [TestCase("Escape", false)]
    public void Consent_to_statistics_is_asked_once(string answer, bool mayCount)
    {
        var asked = TWConsentHelper.BeginAsync();
        _game.Step(60);
        Assert.That(Platform.IsShownTOSAgreed, Is.False);
        Answer(answer);
        AssertIsOver(asked);
        Assert.That((Platform.IsTOSAgreed, Platform.IsShownTOSAgreed), Is.EqualTo((mayCount, true)));
        Assert.That(TWConsentHelper.BeginAsync().IsCompleted);
    }

    [TestCase(1, true)]
    [TestCase(2, false)]
    public void Answer_on_the_privacy_page_closes_the_question(int clicks, bool mayCount)
    {
        var asked = TWConsentHelper.BeginAsync();
        _game.Step(60);
        ReadDetails(clicks: 0);
        Assert.That((GameScreen.Popup, Platform.IsShownTOSAgreed), Is.EqualTo((nameof(ConsentPopup), false)), "the player has only read the details");
        ReadDetails(clicks);
        AssertIsOver(asked);
        Assert.That((Platform.IsTOSAgreed, Platform.IsShownTOSAgreed), Is.EqualTo((mayCount, true)));

        void ReadDetails(int clicks)
        {
            _game.Press("Read the details");
            _game.Step(60);
            for (; clicks > 0; clicks--) _game.Click(PopupManager.CurrentPopup!.Thing.FindBelow<Toggle>()!.Thing);
            _game.Press("OK");
            _game.Step(60);
        }
    }

    [Test]
    public void Question_closed_without_an_answer_is_asked_again()
    {
        var asked = TWConsentHelper.BeginAsync();
        _game.Step(60);
        PopupManager.Clear();
        AssertIsOver(asked);
        Assert.That(Platform.IsShownTOSAgreed, Is.False);
    }

    [TestCase("No, thanks", false)]
    [TestCase("Yes, sure", true)]
    public void Consent_to_personal_ads_is_asked_in_the_EU_and_can_be_changed(string answer, bool isAgreed)
    {
        UmpHelper.SetUmpConsent(new LocalConsentForm());
        var asked = TWConsentHelper.BeginCmpAsync();
        _game.Step(60);
        Answer(answer);
        AssertIsOver(asked);
        Assert.That((Platform.IsTargetingAdsAgreed, CMPDataAccess.IsAgreed()), Is.EqualTo((isAgreed, isAgreed)));
        Assert.That(TWConsentHelper.BeginCmpAsync().IsCompleted);

        PrivacyPopup.Kind.Show().Forget();
        _game.Step(60);
        _game.Click(_game.World.Scenes.Active.Root.FindAllBelow<Toggle>()[^1].Thing);
        Assert.That((Platform.IsTargetingAdsAgreed, CMPDataAccess.IsAgreed()), Is.EqualTo((!isAgreed, !isAgreed)));
    }

    [Test]
    public void Consent_to_personal_ads_is_not_asked_outside_the_EU()
    {
        SetCountry("US");
        UmpHelper.SetUmpConsent(new LocalConsentForm());
        Assert.That(TWConsentHelper.BeginCmpAsync().IsCompleted);
        Assert.That(Platform.IsShownTargetingAdsAgreed, Is.False);
    }

    [TestCase("delete", true)]
    [TestCase("de1 l-eté\bte", true)] // only letters from a to z are accepted
    [TestCase("Delete", true)]
    [TestCase("delet", false)]
    public void Account_deletion_needs_all_ticks_and_the_typed_word(string typed, bool isWord)
    {
        var deletion = AccountDeletionHelper.Show();
        _game.Step(60);
        _game.Press("Go on"); // has no effect, because no notice is ticked yet
        Tick(0);
        _game.Press("Go on");
        Assert.That(GameScreen.Popup, Is.EqualTo(nameof(AccountDeletionConsentPopup)));
        Tick(1);
        _game.Press("Go on");
        _game.Step(60);
        foreach (var character in typed) _game.World.Input.ReportTyped(character);
        _game.Step();
        _game.Press("Delete");
        if (isWord)
        {
            AssertIsOver(deletion);
            Assert.That(deletion.Result);
            return;
        }

        Assert.That(GameScreen.Popup, Is.EqualTo(nameof(AccountDeletionConfirmPopup)));
        _game.PressEscape(); // returns to the notices, which are still ticked
        _game.Step(60);
        Assert.That(GameScreen.Popup, Is.EqualTo(nameof(AccountDeletionConsentPopup)));
        _game.Press("Back");
        AssertIsOver(deletion);
        Assert.That(deletion.Result, Is.False);
    }

    [Test]
    public void Expired_session_message_stays_until_the_game_is_closed()
    {
        SessionExpiredHelper.Show().Forget();
        _game.Step(60);
        PopupManager.Clear(); // closes all popups, as when the scene changes
        _game.Step(60);
        Assert.That((GameScreen.Popup, _game.World.App.IsQuitting), Is.EqualTo((nameof(TranslatedNotice), false)));
        _game.Press("Close the game");
        Assert.That(_game.Until(() => _game.World.App.IsQuitting, 60));
    }

    /// <summary>Popups must fit on the screen in all languages, and the font must have all letters.</summary>
    [TestCaseSource(nameof(Languages))]
    [SetUICulture("tr-TR")] // the game isn't translated into Turkish, so each tested language differs from that of the device
    public void Every_language_fits_on_the_screen(SystemLanguage language)
    {
        LocalizationHelper.Manager.ChangeLanguage(language);
        Func<Task>[] popups =
        [
            () => ConsentPopup.Kind.Show("MayCount"), () => ConsentPopup.Kind.Show("MayRemember"), () => PrivacyPopup.Kind.Show(),
            () => AccountDeletionConsentPopup.Kind.Show(), () => AccountDeletionConfirmPopup.Kind.Show(),
            () => TranslatedNotice.Kind.Show(TranslatedNotice.NoticeText.Failed), () => TranslatedNotice.Kind.Show(TranslatedNotice.NoticeText.Expired),
        ];
        foreach (var open in popups)
        {
            open().Forget();
            _game.Step(60);
            var panel = PopupManager.CurrentPopup!.Thing.FindBelow<Panel>()!.Thing;
            Assert.That(panel.Box!.Size.Y, Is.LessThan(Canvas.Height - 160), PopupManager.CurrentPopup.GetName());
            PopupManager.Clear();
        }
        Assert.That(Preferences.Current.GetInt("VELMODULE_LOCALIZATION_LANGUAGE"), Is.EqualTo((int)language)); // the popups must not change the stored language
    }

    [TestCase("", "Not deleted")]
    [TestCase(@"Pas\\nsupprimé", "Pas\nsupprimé")]
    public void Translations_may_be_empty_and_contain_line_breaks(string french, string read)
    {
        var table = $$"""[{ "key": "Language", "values": ["French", "English"] }, { "key": "FailTitle", "values": ["{{french}}", "Not deleted"] }]""";
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { ["TWConsentLocalization"] = Encoding.UTF8.GetBytes(table) });
        LocalizationHelper.Manager.ChangeLanguage(SystemLanguage.French);
        Assert.That(Translations.Get("FailTitle"), Is.EqualTo(read));
    }

    private static IEnumerable<SystemLanguage> Languages() =>
    [
        SystemLanguage.English, SystemLanguage.Korean, SystemLanguage.Japanese, SystemLanguage.ChineseSimplified, SystemLanguage.German,
        SystemLanguage.Russian, SystemLanguage.French, SystemLanguage.Spanish, SystemLanguage.Portuguese, SystemLanguage.Italian,
    ];

    private static void SetCountry(string country) => NativeInterface.Device = new DeviceIn(country);

    private void Answer(string answer)
    {
        if (answer == "Escape") _game.PressEscape();
        else _game.Press(answer);
    }

    private void Tick(int index) => _game.Click(_game.World.Scenes.Active.Root.FindAllBelow<CheckBox>()[index].Thing);

    private void AssertIsOver(Task flow)
    {
        Assert.That(_game.Until(() => flow.IsCompleted && PopupManager.CurrentPopup is null && !PopupManager.IsChanging, 120));
        Assert.That((ScreenLock.IsLock, ScreenMultiLock.IsLock), Is.EqualTo((false, false)));
    }

    private sealed class DeviceIn(string country) : NativeInterfaceBase
    {
        public override string GetCurrentLocaleID() => country;
    }
}
