using VelModule.Core;

namespace Custom;

/// <summary>
/// A popup of the game: its parts lie over a darkened screen, grow as they come and shrink as they go. The constructor builds
/// it; its thing has the name of its class, under which it is also remembered that the player has seen it.
/// </summary>
public abstract class BasePopupHandler : PopupHandler
{
    protected const float CurtainAlpha = 0.5f;

    private const float DoubleClick = 0.5f; // seconds: its second click isn't meant for what the first one has opened

    private bool _isWhole;
    private double _openedAt;

    protected BasePopupHandler()
    {
        Focus = new("focus", HasKeys);
        Build(
            new("Curtain", Box.Everywhere(), Curtain, new UIBlocker(OnClickOutside)),
            new ScaleAnimation(Body, Curtain)
            {
                InCurtainAlpha = CurtainAlpha, InStartScale = 0.5f, // it overshoots by a twentieth
                OutDuration = 0.12f, OutEaseType = Ease.InQuad,
            });
    }

    /// <param name="animation">How it comes and goes; none if null. It stands on a bare screen.</param>
    protected BasePopupHandler(Trait? animation)
    {
        Focus = new("focus", HasKeys);
        var popup = new Thing(GetType().Name, new Canvas { SortingLayer = "Front" }, this, Focus) { Body };
        if (animation is not null) popup.Add(animation);
    }

    /// <summary>A popup as large as the screen: it comes from below and goes there, and meanwhile the screen behind it is dark.</summary>
    protected BasePopupHandler(float slideSeconds)
    {
        Focus = new("focus", HasKeys);
        Build(
            new("Curtain", Box.Everywhere(), Curtain),
            new SlideAnimation(Body, Curtain)
            {
                InCurtainAlpha = CurtainAlpha,
                InDirection = SlideAnimation.DIRECTION.DOWN, InDuration = slideSeconds, InEaseType = Ease.OutQuad,
                OutDirection = SlideAnimation.DIRECTION.DOWN, OutDuration = slideSeconds * 2 / 3, OutEaseType = Ease.InQuad,
            });
    }

    /// <summary>A click beside the popup does what the back key does.</summary>
    protected virtual bool HandleClickOutside => false;

    /// <summary>What is heard as it comes and as it goes; nothing if null.</summary>
    protected virtual (string? Coming, string? Going) Sounds => ("popup", "popup");

    /// <summary>The parts of the popup go there.</summary>
    protected Thing Body { get; } = new("Body", Box.Fill());

    /// <summary>Darkens the screen behind it.</summary>
    protected Image Curtain { get; } = Image.Of(Color.Black);

    /// <summary>Leads through the buttons by keyboard.</summary>
    protected Focus Focus { get; }

    /// <summary>Parts of a popup as large as the screen that come from above and from below.</summary>
    protected (Thing Top, Thing Bottom) SlideRoots
    {
        set
        {
            if (Thing.Has<SlideAnimation>(out var slide)) (slide.TopSlideRoot, slide.BottomSlideRoot) = value;
        }
    }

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

    /// <summary>It is about to come.</summary>
    protected virtual void OnOpen() { }

    /// <summary>It has come.</summary>
    protected virtual void OnOpened() { }

    /// <summary>It has gone.</summary>
    protected virtual void OnClosed() { }

    protected sealed override void OnWillEnter(object? param)
    {
        (_isWhole, _openedAt) = (false, Clock.RealNow);
        Play(Sounds.Coming);
        Open(param);
        _isWhole = true;
    }

    protected sealed override void OnDidEnter(object? param)
    {
        if (!_isWhole)
        {
            Close(); // an error has left nothing to see
            return;
        }
        SetSeen(GetName());
        PopupWatch.Current.TellOpened(GetName(), param);
        OnOpened();
    }

    protected sealed override void OnDidLeave()
    {
        Play(Sounds.Going);
        PopupWatch.Current.TellClosed(GetName());
        OnClosed();
    }

    /// <summary>The title of an event's popup, which introduces it the first time.</summary>
    protected string TitleOf(string name) => HaveEverSeen(GetName()) ? name : $"<size=42>{name} {(name.EndsWith('s') ? "have" : "has")} opened!</size>";

    /// <summary>It is on top, and nothing comes or goes.</summary>
    protected bool CanEscape() => !ScreenLock.IsLock && !ScreenMultiLock.IsLock && PopupManager.CurrentPopup == this;

    /// <summary>Lies over all of a popup that only tells something: a click anywhere does what the back key does.</summary>
    protected Thing AnyClick() => new("AnyClick", Box.Everywhere(), new UIBlocker(OnEscape));

    private void Build(Thing curtain, Trait animation) =>
        _ = new Thing(GetType().Name, new Canvas { SortingLayer = "Front" }, this, Focus, animation) { curtain, Body };

    private bool HasKeys() => CanEscape() && !ChosenField.IsWriting;

    private protected virtual void Open(object? param) => OnOpen();

    private void Play(string? sound)
    {
        if (sound is not null) World.Sounds.Play(sound);
    }

    private void OnClickOutside()
    {
        if (HandleClickOutside && CanEscape() && Clock.RealNow - _openedAt >= DoubleClick) OnEscape();
    }
}

/// <summary>A popup that is told what to show.</summary>
public abstract class BasePopupHandler<TAsk> : BasePopupHandler
{
    protected BasePopupHandler() { }

    /// <inheritdoc cref="BasePopupHandler(Trait)"/>
    protected BasePopupHandler(Trait? animation) : base(animation) { }

    /// <inheritdoc cref="BasePopupHandler(float)"/>
    protected BasePopupHandler(float slideSeconds) : base(slideSeconds) { }

    /// <inheritdoc cref="BasePopupHandler.OnOpen"/>
    protected abstract void OnOpen(TAsk ask);

    private protected sealed override void Open(object? param) =>
        OnOpen(param is TAsk ask ? ask : throw new ArgumentException($"{GetName()} needs to be told a {typeof(TAsk).Name}, not {param ?? "nothing"}."));
}
