using VelModule.CommonLog;
using VelModule.Core;

namespace Custom;

/// <summary>The one way between the map and a level.</summary>
public sealed class SwitchSceneManager : SingletonComponent<SwitchSceneManager>
{
    private const float SecondsToRead = 2.5f; // what is new to the player

    private readonly LoadingPage _loadingPage = new();
    private IWayCover? _nextCover;
    private bool _isSwitching;

    /// <summary>Once, in place of the loading page.</summary>
    public void CoverNextWay(IWayCover cover) => _nextCover = cover;

    /// <summary>Leaves the pages and popups of the old scene behind. What is asked for while a switch runs is dropped.</summary>
    /// <param name="loadingPageName">Says for the log where the way leads.</param>
    /// <param name="mainSceneName">One of <see cref="GameScenes"/>.</param>
    /// <param name="onComplete">Opens the new scene's page.</param>
    /// <param name="news">That the player has to know there. He gets the time to read it, and goes on with a click.</param>
    public void SwitchScene(string loadingPageName, string mainSceneName, Action onComplete, Tip? news = null)
    {
        Debugger.Info($"SwitchScene: {loadingPageName}");
        Switch(mainSceneName, onComplete, news).Forget();
    }

    protected override void Init() => World.Scenes.Lasting.Root.Add(_loadingPage);

    /// <summary>The page has to cover the way from its first moment on.</summary>
    protected override void OnUpdate() =>
        World.Pictures.Bring("loading_background", "mascot_read", "tip_card", "tip_arrow", "logo", "splash_frame", "splash_fill");

    private async Task Switch(string mainSceneName, Action onComplete, Tip? news)
    {
        if (_isSwitching) return;
        _isSwitching = true;
        var cover = _nextCover ?? _loadingPage;
        _nextCover = null;
        var movement = new PerformanceInfoLogger(mainSceneName);
        if (cover != _loadingPage) news = null;
        if (news is null) cover.Show();
        else _loadingPage.Show(news);
        var end = Clock.RealNow + (news is null ? 0 : SecondsToRead);
        World.Pictures.MoveOn();
        try
        {
            PageManager.Clear();
            PopupManager.Clear();
            EscapeButtonHandler.Instance.ClearListeners();
            await EngineSceneManager.Change(mainSceneName, cover);
            TidyUp();
            movement.Leave();
            if (news is not null)
            {
                _loadingPage.OfferToGoOn();
                await Wait.Until(() => Clock.RealNow >= end || World.Input.AsksToGoOn);
            }
        }
        finally
        {
            _isSwitching = false;
            cover.Hide();
        }
        onComplete();
    }

    // Nothing moves at this moment. Of the old scene, and of pictures on their way to the card, hundreds of megabytes lie about.
    private static void TidyUp() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
}
