using VelModule.CommonLog;
using VelModule.Core;

namespace Custom;

/// <summary>
/// A popup of the game: its parts lie over a darkened screen, grow as they come and shrink as they go. The constructor builds
/// it; its thing has the name of its class, under which it is also remembered that the player has seen it.
/// </summary>
public abstract class BasePopupHandler : PopupHandler
{
    protected const float CurtainAlpha = 0.5f;

    private static readonly string[] Offers =
        [nameof(BundlePopup), nameof(CrownProtectPopup), nameof(PiggyBankPopup), nameof(PremiumPassBuyPopup), nameof(RewardVideoPopup)];

    protected BasePopupHandler()
    {
        Focus = new("focus", CanEscape);
        _ = new Thing(GetType().Name, new Canvas { SortingLayer = "Front" }, this, Focus,
            new ScaleAnimation(Body, Curtain)
            {
                InCurtainAlpha = CurtainAlpha, InStartScale = 0.5f, // it overshoots by a twentieth
                OutDuration = 0.12f, OutEaseType = Ease.InQuad,
            })
        {
            new Thing("Curtain", Box.Everywhere(), Curtain, new UIBlocker(OnClickOutside)),
            Body,
        };
    }

    /// <param name="animation">How it comes and goes; none if null. It stands on a bare screen.</param>
    protected BasePopupHandler(Trait? animation)
    {
        Focus = new("focus", CanEscape);
        var popup = new Thing(GetType().Name, new Canvas { SortingLayer = "Front" }, this, Focus) { Body };
        if (animation is not null) popup.Add(animation);
    }

    /// <summary>A click beside the popup does what the back key does.</summary>
    protected virtual bool HandleClickOutside => false;

    /// <summary>Where the parts of the popup go.</summary>
    protected Thing Body { get; } = new("Body", Box.Fill());

    /// <summary>Darkens the screen behind it.</summary>
    protected Image Curtain { get; } = Image.Of(Color.Black);

    /// <summary>Leads through the buttons by keyboard.</summary>
    protected Focus Focus { get; }

    public static string GetShowCheckKey(string popupName) => $"DID_SHOW_{popupName}_KEY";

    public static string GetLifetimeShowCheckKey(string popupName) => $"HAVE_EVER_SEEN_{popupName}_KEY";

    public static bool DidShowToday(string popupName) => PreferencesHelper.GetDidToday(GetShowCheckKey(popupName));

    public static bool HaveEverSeen(string popupName) => PreferencesHelper.GetBool(GetLifetimeShowCheckKey(popupName));

    public static void SetHaveEverSeen(string popupName, bool value) => PreferencesHelper.SetBool(GetLifetimeShowCheckKey(popupName), value);

    /// <summary>The player has it before him, or needs it no more.</summary>
    public static void SetSeen(string popupName)
    {
        PreferencesHelper.SetDidToday(GetShowCheckKey(popupName), true);
        SetHaveEverSeen(popupName, true);
    }

    public override void OnEscape()
    {
        if (CanEscape()) Close();
    }

    protected override void OnWillEnter(object? param) => World.Sounds.Play("popup");

    protected override void OnDidEnter(object? param)
    {
        SetSeen(GetName());
        if (Offers.Contains(GetName())) ChanceInfoLogger.Current.Show(GetName(), param as string ?? "");
    }

    protected override void OnDidLeave()
    {
        World.Sounds.Play("popup");
        ChanceInfoLogger.Current.Leave(GetName());
    }

    /// <summary>The title of an event's popup, which introduces it the first time.</summary>
    protected string TitleOf(string name) => HaveEverSeen(GetName()) ? name : $"<size=42>{name} {(name.EndsWith('s') ? "have" : "has")} opened!</size>";

    /// <summary>It is on top, and nothing comes or goes.</summary>
    protected bool CanEscape() => !ScreenLock.IsLock && !ScreenMultiLock.IsLock && PopupManager.CurrentPopup == this;

    private void OnClickOutside()
    {
        if (HandleClickOutside && CanEscape()) OnEscape();
    }
}
