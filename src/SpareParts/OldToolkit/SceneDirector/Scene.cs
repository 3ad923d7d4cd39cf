using VelModule.SceneBase;

namespace Coppermere.OldToolkit;

/// <summary>
/// Directs the old screens: one scene at a time, popups on a stack, overlays beside them. It finds them by name below the
/// things "GameScene", "PopupWnd" and "UIOverlay" of the open scenes.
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

    /// <summary>Who shows adverts between screens: the game, unless somebody else is named, or nobody.</summary>
    public static IAdverts? Adverts
    {
        get => Director.Current.Adverts;
        set => Director.Current.Adverts = value;
    }

    /// <inheritdoc cref="Director.GraphicsDeviceName"/>
    public static string GraphicsDeviceName
    {
        get => Director.Current.GraphicsDeviceName;
        set => Director.Current.GraphicsDeviceName = value;
    }

    /// <summary>Whether the back key is handed to the screens.</summary>
    public static bool EnableAndroidEscapeEvent
    {
        get => World.Current.The<EscapePoll>().IsOn;
        set => World.Current.The<EscapePoll>().IsOn = value;
    }

    /// <inheritdoc cref="SceneChanges.RemembersSame"/>
    public static bool AllowOverLap
    {
        get => Scenes.RemembersSame;
        set => Scenes.RemembersSame = value;
    }

    /// <summary>By the name of one of the seven: Fade, Delay, Spotlight, StarSpotlight, HexagonSpotlight, Custom, Interstitial.</summary>
    public static string TransitionName
    {
        get => Scenes.Transitions.Name;
        set => Scenes.Transitions.Name = value;
    }

    /// <summary>Seconds for a whole change.</summary>
    public static float SceneChangeTime
    {
        get => Scenes.Seconds;
        set => Scenes.Seconds = value;
    }

    /// <summary>Of a scene that is being loaded, from 0 to 1.</summary>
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

    /// <summary>To the scene that was left last; false if none is remembered.</summary>
    public static bool Back(object? param = null) => Scenes.Back(param);

    public static void ClearHistory() => Scenes.ClearHistory();

    public static void AddHistory(string name) => Scenes.AddHistory(name);

    /// <param name="engineSceneName">The scene of the stage that takes the place of the present one.</param>
    /// <param name="sceneName">The screen in it that is shown.</param>
    /// <param name="param">For that screen.</param>
    /// <param name="loadingScene">Shown meanwhile, unless "PASS".</param>
    public static void ChangeEngineScene(string engineSceneName, string sceneName, object? param = null, string loadingScene = "PASS")
    {
        Popups.Clear();
        Scenes.ChangeEngineScene(engineSceneName, sceneName, param, loadingScene).Forget();
    }

    // The four steps of a change, for transitions.

    public static void OnWillLeaveScene() => Scenes.WillLeave();

    public static void OnDidLeaveScene(Thing? nextScene) => Scenes.DidLeave(nextScene);

    public static void OnWillEnterScene(object? param) => Scenes.WillEnter(param);

    public static void OnDidEnterScene() => Scenes.DidEnter();

    public static Thing? CurrentPopup() => Popups.Current;

    public static bool IsPopupOpen() => Popups.Current is not null;

    public static bool IsPopupOpen(string popupName) => Popups.Open.Any(popup => popup.Name == popupName);

    /// <summary>Makes a popup known that doesn't lie below the root of popups.</summary>
    public static bool RegistPopup(Thing popupRoot) => Popups.Register(popupRoot);

    /// <param name="popupName">That of its thing.</param>
    /// <param name="param">Handed to the popup; its own thing if null.</param>
    /// <param name="onClose">Gets what it was closed with.</param>
    public static bool ShowPopup(string popupName, object? param = null, Action<object?>? onClose = null) => Popups.Show(popupName, param, onClose);

    /// <summary>Takes the place of the top popup when that closes. Without any it is shown at once.</summary>
    /// <inheritdoc cref="ShowPopup"/>
    public static void QueuePopup(string popupName, object? param = null, Action<object?>? onClose = null) => Popups.Queue(popupName, param, onClose);

    /// <summary>Closes the top popup; false while another comes or goes.</summary>
    public static bool ClosePopup(string popupName, object? param = null) => Popups.Close(popupName, param);

    public static void ShowOverlay(string overlayName, object? param = null) => Director.Current.ShowOverlay(overlayName, param);

    public static void CloseOverlay(string overlayName) => Director.Current.CloseOverlay(overlayName);

    public static void Lock() => Director.Current.Lock(false, "");

    public static void Lock(bool enableCurtain) => Director.Current.Lock(enableCurtain, "Loading...");

    public static void Lock(string message) => Director.Current.Lock(true, message);

    public static void Lock(bool enableCurtain, string message) => Director.Current.Lock(enableCurtain, message);

    /// <summary>Undoes any number of locks.</summary>
    public static void Unlock() => Director.Current.Unlock();

    /// <inheritdoc cref="Director.Broadcast"/>
    public static bool SendMessage<T>(string messageName, object? param = null, bool isRequired = false) where T : class =>
        Director.Current.Broadcast<T>(messageName, param, isRequired);
}
