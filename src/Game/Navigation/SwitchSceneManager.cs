using VelModule.CommonLog;
using VelModule.Core;

namespace Custom;

/// <summary>Switches between the scenes of map and levels, behind a loading screen.</summary>
public sealed class SwitchSceneManager : SingletonComponent<SwitchSceneManager>
{
    private const float SecondsToRead = 2.5f; // how long the loading screen shows a tip that is new to the player; a click ends it earlier

    private readonly LoadingPage _loadingPage = new();
    private ISceneCover? _nextCover;
    private bool _isSwitching;

    /// <summary>Replaces the loading page for the next switch.</summary>
    public void CoverNextSwitch(ISceneCover cover) => _nextCover = cover;

    /// <summary>Switches to another scene and closes all pages and popups. Calls during a switch are ignored.</summary>
    /// <param name="loadingPageName">Name of the switch, only for the log.</param>
    /// <param name="mainSceneName">Name of the new scene.</param>
    /// <param name="onComplete">Opens the page of the new scene.</param>
    /// <param name="news">Tip that the player should read. The loading screen stays long enough for that, unless the player clicks.</param>
    public void SwitchScene(string loadingPageName, string mainSceneName, Action onComplete, Tip? news = null)
    {
        Debugger.Info($"SwitchScene: {loadingPageName}");
        Switch(mainSceneName, onComplete, news).Forget();
    }

    protected override void Init() => World.Scenes.Persistent.Root.Add(_loadingPage);

    /// <summary>Keeps the pictures of the loading page in memory, so that it can appear immediately.</summary>
    protected override void OnUpdate() =>
        World.Pictures.Preload("loading_background", "mascot_read", "tip_card", "tip_arrow", "logo", "splash_frame", "splash_fill");

    private async Task Switch(string mainSceneName, Action onComplete, Tip? news)
    {
        if (_isSwitching) return;
        _isSwitching = true;
        var cover = _nextCover ?? _loadingPage;
        _nextCover = null;
        var performance = new PerformanceInfoLogger(mainSceneName);
        if (cover != _loadingPage) news = null;
        if (news is null) cover.Show();
        else _loadingPage.Show(news);
        var canCloseAt = Clock.RealNow + (news is null ? 0 : SecondsToRead);
        World.Pictures.NotifySceneChange();
        try
        {
            PageManager.Clear();
            PopupManager.Clear();
            EscapeButtonHandler.Instance.ClearListeners();
            await EngineSceneManager.Change(mainSceneName, cover);
            CollectGarbage();
            performance.Leave();
            if (news is not null)
            {
                _loadingPage.OfferToContinue();
                await Wait.Until(() => Clock.RealNow >= canCloseAt || World.Input.WasContinuePressed);
            }
        }
        finally
        {
            _isSwitching = false;
            cover.Hide();
        }
        onComplete();
    }

    // Collects garbage while nothing moves on the screen. The old scene and loaded pictures leave hundreds of megabytes.
    private static void CollectGarbage() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
}
