using VelModule.Core;

namespace Custom;

/// <summary>
/// Base of the game's popups. The constructor builds the popup, which grows and shrinks over a darkened screen. The
/// popup has the name of its class, and under this name the game remembers that the player has seen it.
/// </summary>
public abstract class BasePopupHandler : PopupHandler
{
    protected const float CurtainAlpha = 0.5f;

    private const float IgnoreClicksSeconds = 0.5f; // seconds in which a new popup ignores clicks outside, because a double click may have opened it

    private bool _isBuilt;
    private double _openedAt;

    protected BasePopupHandler()
    {
        Focus = new("focus", HasKeys);
        Build(
            new("Curtain", Box.Everywhere(), Curtain, new UIBlocker(OnClickOutside)),
            new ScaleAnimation(Body, Curtain)
            {
                InCurtainAlpha = CurtainAlpha, InStartScale = 0.5f, // with half the size at the start, the popup grows to 105% before it gets its final size
                OutDuration = 0.12f, OutEaseType = Ease.InQuad,
            });
    }

    /// <param name="animation">Opening and closing animation; null for none. The screen behind the popup isn't darkened.</param>
    protected BasePopupHandler(Trait? animation)
    {
        Focus = new("focus", HasKeys);
        var popup = new Thing(GetType().Name, new Canvas { SortingLayer = "Front" }, this, Focus) { Body };
        if (animation is not null) popup.Add(animation);
    }

    /// <summary>Creates a full-screen popup, which slides in from below and out again over a darkened screen.</summary>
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

    /// <summary>A click outside the popup does the same as the back key.</summary>
    protected virtual bool HandleClickOutside => false;

    /// <summary>Names of the opening and closing sounds; null for silence.</summary>
    protected virtual (string? Coming, string? Going) Sounds => ("popup", "popup");

    protected Thing Body { get; } = new("Body", Box.Fill());

    /// <summary>Darkens the screen behind the popup.</summary>
    protected Image Curtain { get; } = Image.Of(Color.Black);

    /// <summary>Lets the player select the popup's buttons with the keyboard.</summary>
    protected Focus Focus { get; }

    /// <summary>Parts of a full-screen popup that slide in from above and from below.</summary>
    protected (Thing Top, Thing Bottom) SlideRoots
    {
        set
        {
            if (Thing.TryFind<SlideAnimation>(out var slide)) (slide.TopSlideRoot, slide.BottomSlideRoot) = value;
        }
    }

    public static string GetShowCheckKey(string popupName) => $"DID_SHOW_{popupName}_KEY";

    public static string GetLifetimeShowCheckKey(string popupName) => $"HAVE_EVER_SEEN_{popupName}_KEY";

    public static bool DidShowToday(string popupName) => PreferencesHelper.GetDidToday(GetShowCheckKey(popupName));

    public static bool HaveEverSeen(string popupName) => PreferencesHelper.GetBool(GetLifetimeShowCheckKey(popupName));

    public static void SetHaveEverSeen(string popupName, bool value) => PreferencesHelper.SetBool(GetLifetimeShowCheckKey(popupName), value);

    /// <summary>Marks a popup as seen. Also used for popups that the player no longer needs.</summary>
    public static void SetSeen(string popupName)
    {
        PreferencesHelper.SetDidToday(GetShowCheckKey(popupName), true);
        SetHaveEverSeen(popupName, true);
    }

    public override void OnEscape()
    {
        if (CanEscape()) Close();
    }

    /// <summary>Called before the opening animation.</summary>
    protected virtual void OnOpen() { }

    /// <summary>Called after the opening animation.</summary>
    protected virtual void OnOpened() { }

    /// <summary>Called after the closing animation.</summary>
    protected virtual void OnClosed() { }

    protected sealed override void OnWillEnter(object? param)
    {
        (_isBuilt, _openedAt) = (false, Clock.RealNow);
        Play(Sounds.Coming);
        Open(param);
        _isBuilt = true;
    }

    protected sealed override void OnDidEnter(object? param)
    {
        if (!_isBuilt)
        {
            Close(); // OnOpen has thrown an exception, so the popup is incomplete
            return;
        }
        SetSeen(GetName());
        PopupEvents.Current.NotifyOpened(GetName(), param);
        OnOpened();
    }

    protected sealed override void OnDidLeave()
    {
        Play(Sounds.Going);
        PopupEvents.Current.NotifyClosed(GetName());
        OnClosed();
    }

    /// <summary>Returns the title of an event's popup. The first time, it says that the event has opened.</summary>
    protected string TitleOf(string name) => HaveEverSeen(GetName()) ? name : $"<size=42>{name} {(name.EndsWith('s') ? "have" : "has")} opened!</size>";

    /// <summary>Returns whether this is the top popup, and no popup or page is changing.</summary>
    protected bool CanEscape() => !ScreenLock.IsLock && !ScreenMultiLock.IsLock && PopupManager.CurrentPopup == this;

    /// <summary>
    /// Creates an invisible area in front of the whole popup, where any click does
    /// the same as the back key. For popups that only show a message.
    /// </summary>
    protected Thing CreateClickToClose() => new("AnyClick", Box.Everywhere(), new UIBlocker(OnEscape));

    private void Build(Thing curtain, Trait animation) =>
        _ = new Thing(GetType().Name, new Canvas { SortingLayer = "Front" }, this, Focus, animation) { curtain, Body };

    private bool HasKeys() => CanEscape() && !FocusedField.IsTyping;

    private protected virtual void Open(object? param) => OnOpen();

    private void Play(string? sound)
    {
        if (sound is not null) World.Sounds.Play(sound);
    }

    private void OnClickOutside()
    {
        if (HandleClickOutside && CanEscape() && Clock.RealNow - _openedAt >= IgnoreClicksSeconds) OnEscape();
    }
}

/// <summary>Popup that gets a parameter with its content.</summary>
public abstract class BasePopupHandler<TParameter> : BasePopupHandler
{
    protected BasePopupHandler() { }

    /// <inheritdoc cref="BasePopupHandler(Trait)"/>
    protected BasePopupHandler(Trait? animation) : base(animation) { }

    /// <inheritdoc cref="BasePopupHandler(float)"/>
    protected BasePopupHandler(float slideSeconds) : base(slideSeconds) { }

    /// <inheritdoc cref="BasePopupHandler.OnOpen"/>
    protected abstract void OnOpen(TParameter parameter);

    private protected sealed override void Open(object? param) =>
        OnOpen(param is TParameter parameter
            ? parameter
            : throw new ArgumentException($"{GetName()} needs a parameter of type {typeof(TParameter).Name}, but got {param ?? "none"}."));
}
