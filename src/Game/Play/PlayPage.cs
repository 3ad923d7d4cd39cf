using Dovudaz.BinarySerializer;
using VelModule.Lynxwood;

namespace Custom;

/// <summary>Runs one level, from its first move to its result.</summary>
public sealed class PlayPage : PageHandler
{
    private const int ThinkingBeforeFail = 1000; // milliseconds

    private readonly PlayHud _hud = new();
    private readonly CustomPlayGameView _view;
    private CustomPlayGameController? _controller;
    private TouchHandler? _touches;
    private int _level;

    public PlayPage()
    {
        _view = new(_hud);
        _view.Ended += isWin => End(isWin).Forget();
    }

    /// <summary>The page with all that is on it.</summary>
    public static Thing Build()
    {
        var page = new PlayPage();
        return new("PlayPage", page)
        {
            new Thing("Background", new Sprite(World.Current.Pictures["bg_play_village"]) { SortingLayer = "Background" }),
            new Thing("Board", page._view) { Scale = new(1 / Picture.PerWorldUnit), Position = new(0, -0.04f) },
            page._hud.Thing,
        };
    }

    protected override void OnWillEnter(object? param) => OpenLevel(param as PlayPageParam ?? new(1));

    protected override void OnWillLeave() => CloseLevel();

    protected override void OnUpdate()
    {
        if (_controller is not { } controller || !controller.CanPlay()) return;
        controller.Update();
        if (controller.GetCurrentStateIndex() == GameStateIndex.READY && PopupManager.CurrentPopup is null) _touches?.Update();
    }

    private void OpenLevel(PlayPageParam param)
    {
        CloseLevel();
        _level = param.LevelIndex;
        if (LevelFiles.Read(_level) is not { } level)
        {
            OpenLevel(new(1)); // the road ends here: it begins anew
            return;
        }
        _controller = NewSession(_view);
        _view.Initialize(_controller);
        _hud.Clear();
        BinarySerializationManager.Load(_controller, level);
        _view.OpenHud(_level);
        _touches = new(_view, _controller);
        _controller.StartGame();
        World.Sounds.PlayMusic("bgm_play");
    }

    private static CustomPlayGameController NewSession(CustomPlayGameView view) => new(new CustomGameInitializer(), view);

    private void CloseLevel()
    {
        _touches?.Dispose();
        _touches = null;
        _view.ClearAll();
        _controller?.DestroySelf();
        _controller = null;
    }

    private async Task End(bool isWin)
    {
        if (_controller is not { } controller) return;
        _touches?.ClearSelectedTile();
        if (isWin)
        {
            PlayerInfo.Clear(_level); // a won level is won, whatever happens from here on
            World.Sounds.Play("level_complete");
            await Wait.Delay(ThinkingBeforeFail);
            if (controller != _controller) return;
            controller.StartBonusTime();
            await Wait.Until(() => controller != _controller || controller.GetCurrentStateIndex() != GameStateIndex.BONUS);
        }
        else
        {
            await Wait.Delay(ThinkingBeforeFail);
        }
        if (controller != _controller) return;
        var stars = _view.Stars.Count(score => controller.Score >= score);
        var goesOn = await PopupManager.ShowAsync("ResultPopup", new LevelResult(_level, isWin, controller.Score, Math.Max(isWin ? 1 : 0, stars))) is true;
        OpenLevel(new(goesOn && isWin ? _level + 1 : _level));
    }
}
