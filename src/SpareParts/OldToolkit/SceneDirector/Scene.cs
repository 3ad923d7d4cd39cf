using VelModule.SceneBase;

namespace Coppermere.OldToolkit;

/// <summary>
/// Controls the old screens: one scene at a time, a stack of popups, and overlays. Finds them by name among the children of
/// the things "GameScene", "PopupWnd" and "UIOverlay" in the open scenes.
/// </summary>
public static partial class Scene
{
    public static event Action onSceneEntered
    {
        add => GameSceneEvent.OnWillEnter += value;
        remove => GameSceneEvent.OnWillEnter -= value;
    }

    public static event Action onSceneLeaved
    {
        add => GameSceneEvent.OnDidLeave += value;
        remove => GameSceneEvent.OnDidLeave -= value;
    }

    public static event Action onPopupOpened
    {
        add => PopupEvent.OnWillEnter += value;
        remove => PopupEvent.OnWillEnter -= value;
    }

    public static event Action onPopupClosed
    {
        add => PopupEvent.OnWillLeave += value;
        remove => PopupEvent.OnWillLeave -= value;
    }

    /// <summary>Shows ads between screens: those of the <see cref="AdManager"/> unless replaced, or none if null.</summary>
    public static IAds? Ads
    {
        get => Director.Current.Ads;
        set => Director.Current.Ads = value;
    }

    /// <inheritdoc cref="Director.GraphicsDeviceName"/>
    public static string GraphicsDeviceName
    {
        get => Director.Current.GraphicsDeviceName;
        set => Director.Current.GraphicsDeviceName = value;
    }

    /// <summary>Passes the back key on to the screens.</summary>
    public static bool EnableAndroidEscapeEvent
    {
        get => World.Current.GetSingleton<EscapePoll>().IsOn;
        set => World.Current.GetSingleton<EscapePoll>().IsOn = value;
    }

    /// <inheritdoc cref="SceneChanges.RemembersSame"/>
    public static bool AllowOverLap
    {
        get => Scenes.RemembersSame;
        set => Scenes.RemembersSame = value;
    }

    /// <summary>One of Fade, Delay, Spotlight, StarSpotlight, HexagonSpotlight, Custom and Interstitial.</summary>
    public static string TransitionName
    {
        get => Scenes.Transitions.Name;
        set => Scenes.Transitions.Name = value;
    }

    /// <summary>Duration of a whole scene change, in seconds. At 0, use the transition Delay, because Fade leaves the screen a little dark.</summary>
    public static float SceneChangeTime
    {
        get => Scenes.Seconds;
        set => Scenes.Seconds = value;
    }

    /// <summary>Progress of the scene that is being loaded, from 0 to 1.</summary>
    public static float LoadingProgress => Scenes.Progress;

    public static bool IsSceneChanging => Scenes.IsChanging;

    public static bool IsLocked => Director.Current.IsLocked;

    public static bool IsPopupClosing => Popups.IsClosing;

    public static bool IsPopupShowing => Popups.Showing > 0;

    public static int PopupShowAnimationCount => Popups.Showing;

    private static SceneChanges Scenes => Director.Current.Scenes;

    private static Popups Popups => Director.Current.Popups;

    public static Thing? CurrentScene() => Scenes.Current;

    public static void ChangeTo(string sceneName, object? param = null) => Scenes.ChangeTo(sceneName, param);

    /// <summary>Returns to the previous scene; false if the history is empty.</summary>
    public static bool Back(object? param = null) => Scenes.Back(param);

    public static void ClearHistory() => Scenes.ClearHistory();

    public static void AddHistory(string name) => Scenes.AddHistory(name);

    /// <param name="engineSceneName">Scene of the stage that replaces the current one.</param>
    /// <param name="sceneName">Screen of that scene to show.</param>
    /// <param name="param">Passed to the screen.</param>
    /// <param name="loadingScene">Scene to show while loading; "PASS" for none.</param>
    public static void ChangeEngineScene(string engineSceneName, string sceneName, object? param = null, string loadingScene = "PASS")
    {
        Popups.Clear();
        Scenes.ChangeEngineScene(engineSceneName, sceneName, param, loadingScene).Forget();
    }

    // Transitions call the following four methods, which are the steps of a scene change.

    public static void OnWillLeaveScene() => Scenes.WillLeave();

    public static void OnDidLeaveScene(Thing? nextScene) => Scenes.DidLeave(nextScene);

    public static void OnWillEnterScene(object? param) => Scenes.WillEnter(param);

    public static void OnDidEnterScene() => Scenes.DidEnter();

    public static Thing? CurrentPopup() => Popups.Current;

    public static bool IsPopupOpen() => Popups.Current is not null;

    public static bool IsPopupOpen(string popupName) => Popups.Open.Any(popup => popup.Name == popupName);

    /// <summary>Registers a popup, so that it can be shown. Children of the thing "PopupWnd" are registered automatically.</summary>
    public static bool RegistPopup(Thing popupRoot) => Popups.Register(popupRoot);

    /// <param name="popupName">Name of the popup's thing.</param>
    /// <param name="param">Passed to the popup. Null passes its own thing.</param>
    /// <param name="onClose">Receives the result that the popup was closed with.</param>
    public static bool ShowPopup(string popupName, object? param = null, Action<object?>? onClose = null) => Popups.Show(popupName, param, onClose);

    /// <summary>Opens a popup when the top one and those queued behind it have closed, or at once if none is open.</summary>
    /// <inheritdoc cref="ShowPopup"/>
    public static void QueuePopup(string popupName, object? param = null, Action<object?>? onClose = null) => Popups.Queue(popupName, param, onClose);

    /// <summary>Closes the top popup, which must have this name. Returns false if none is open, or while a popup is opening or closing.</summary>
    public static bool ClosePopup(string popupName, object? param = null) => Popups.Close(popupName, param);

    public static void ShowOverlay(string overlayName, object? param = null) => Director.Current.ShowOverlay(overlayName, param);

    public static void CloseOverlay(string overlayName) => Director.Current.CloseOverlay(overlayName);

    public static void Lock() => Director.Current.Lock(false, "");

    public static void Lock(bool enableCurtain) => Director.Current.Lock(enableCurtain, "Loading...");

    public static void Lock(string message) => Director.Current.Lock(true, message);

    public static void Lock(bool enableCurtain, string message) => Director.Current.Lock(enableCurtain, message);

    /// <summary>Ends the lock that blocks all touches, even if <see cref="Lock()"/> was called several times.</summary>
    public static void Unlock() => Director.Current.Unlock();

    /// <inheritdoc cref="Director.Broadcast"/>
    public static bool SendMessage<T>(string messageName, object? param = null, bool isRequired = false) where T : class =>
        Director.Current.Broadcast<T>(messageName, param, isRequired);
}
