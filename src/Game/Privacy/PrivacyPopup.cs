using Custom;
using Tarnwick;
using static VelModule.TWConsent.TranslatedParts;

namespace VelModule.TWConsent;

/// <summary>Explains which data the game stores about the player, with switches to turn this off and on.</summary>
public sealed class PrivacyPopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(PrivacyPopup), () => new PrivacyPopup());

    private readonly Toggle _adsToggle;

    private PrivacyPopup()
    {
        _adsToggle = new(Platform.IsTargetingAdsAgreed, PlaceOfToggle, _ => ChangeAds().Forget());
        List<Thing> parts = [Text("PrivacyText", 30), Switch("CountLevels", new(Platform.IsTOSAgreed, PlaceOfToggle, isOn => Platform.IsTOSAgreed = isOn))];
        if (Platform.IsNeedTargetingAdsAgree()) parts.Add(Switch("RememberScenes", _adsToggle));
        Body.Add(Page("PrivacyTitle", [.. parts, .. TextLinker.Links, Button(ButtonStyle.Green, "Ok", () => Close()).Thing]));
    }

    protected override bool HandleClickOutside => true;

    private static Box PlaceOfToggle => Box.Right(112, 60, x: 20);

    /// <summary>Opens the consent form for ads, and then sets the switch to the answer that the player has given there.</summary>
    private async Task ChangeAds()
    {
        var isAgreed = await TWConsentHelper.ShowOptOutAdsSettingAsync();
        if (IsLive) _adsToggle.SetWithoutNotify(isAgreed);
    }

    private static Thing Switch(string text, Toggle toggle) => new(text, new Box(Width, 84), new Image("panel_inner"))
    {
        new Thing("Text", Box.Left(380, 60, x: 28), new Label(Translations.Get(text), 34, GameText.OnCream) { Align = Align.Left, Shrinks = true }),
        toggle,
    };
}
