using Coppermere.Storage;
using VelModule.Core;
using VelModule.SceneBase;

namespace Coppermere.OldToolkit;

/// <summary>Shows one screen at a time, keeps a history of them, and replaces whole scenes of the stage.</summary>
internal sealed class SceneChanges(Director director)
{
    private const int HistorySize = 10;
    private const string NoLoadingScene = "PASS";

    private readonly CircularQuene<string> _history = new(HistorySize);
    private readonly StageSceneLoader _loader = new();
    private Thing? _current;
    private bool _movesBack;
    private float _seconds = 1;

    public ScreenCache Cache { get; } = new("GameScene", typeof(IGameScene));

    public Thing? Current => _current.Exists() ? _current : null;

    public bool IsChanging { get; private set; }

    /// <summary>Progress of the stage's scene that is being loaded.</summary>
    public float Progress => _loader.Progress;

    public TransitionChoice Transitions { get; } = new(director);

    /// <summary>The history also records a scene that is replaced by itself.</summary>
    public bool RemembersSame { get; set; } = true;

    /// <summary>Duration of a whole change, both halves included.</summary>
    public float Seconds
    {
        get => _seconds;
        set => _seconds = Math.Max(0, value);
    }

    public void ChangeTo(string name, object? param)
    {
        IsChanging = true;
        if (Current is null) director.Initialize();
        _movesBack = false;
        Change(name, param).Forget();
    }

    public bool Back(object? param)
    {
        if (_history.Count == 0) return false;
        _movesBack = true;
        Change(_history.Pop(), param).Forget();
        return true;
    }

    public void ClearHistory() => _history.Clear();

    public void AddHistory(string name) => _history.Add(name);

    /// <summary>Loads another scene of the stage, then shows one of its screens.</summary>
    public async Task ChangeEngineScene(string engineSceneName, string sceneName, object? param, string loadingScene)
    {
        IsChanging = true;
        if (Current is not null) await Transitions.Choose(Current, "", isEntering: false).CoTransitionOut(0);
        if (loadingScene != NoLoadingScene) await _loader.Load(loadingScene, 0, LeaveCurrentScene);
        await _loader.Load(engineSceneName, Seconds * 2, LeaveCurrentScene);
        Debugger.Assert(Current is null, "");
        ChangeTo(sceneName, param);
        if (Current is not null) await Transitions.Choose(Current, sceneName, isEntering: true).CoTransitionOut(0);
    }

    public void WillLeave()
    {
        Current.SetCurtain(true);
        Current?.Send("OnWillLeaveScene");
        GameSceneEvent.PublishOnWillLeave();
    }

    public void DidLeave(Thing? next)
    {
        if (Current is { } current)
        {
            current.Send("OnLeaveScene", isRequired: true);
            current.Active = false;
            if (!_movesBack && (RemembersSame || current != next)) _history.Add(current.Name);
        }
        GameSceneEvent.PublishOnDidLeave();
    }

    public void WillEnter(object? param)
    {
        if (Current is { } current)
        {
            current.Active = true;
            current.Send("DoDataExchange", isRequired: true);
            current.Send("OnEnterScene", param ?? current, isRequired: true);
        }
        Preferences.Current.Save();
        GameSceneEvent.PublishOnWillEnter();
    }

    public void DidEnter()
    {
        Current?.Send("OnDidEnterScene");
        if (director.Popups.Current is null) Current.SetCurtain(false);
        IsChanging = false;
        GameSceneEvent.PublishOnDidEnter();
    }

    private async Task Change(string name, object? param)
    {
        Debugger.Verbose($"=============== [ {name} ] ===============");
        var next = Cache.Find(name);
        Debugger.Assert(next is not null, $"'{name}' scene not found.");
        if (next is null)
        {
            IsChanging = false;
            return;
        }
        var transition = Transitions.Choose(Current, name, isEntering: true);
        if (Current is not null) await transition.TranslateOut(Seconds / 2, next);
        _current = next;
        await transition.TranslateIn(Seconds / 2, param);
    }

    private async Task LeaveCurrentScene()
    {
        if (Current is not null) await Transitions.Selected.TranslateOut(Seconds / 2, null);
        _current = null;
    }
}
