using Coppermere.Storage;
using VelModule.Core;
using VelModule.Lynxwood;
using VelModule.SceneBase;
using VelModule.TWPool;

namespace Coppermere.OldToolkit;

/// <summary>Shows one scene screen at a time, remembers those that were left, and replaces whole scenes of the stage.</summary>
internal sealed class SceneChanges(Director director)
{
    private const int Remembered = 10;
    private const string NoLoadingScene = "PASS";

    private readonly CircularQuene<string> _history = new(Remembered);
    private readonly FadeTransition _usual = new();
    private readonly InterstitialTransition _interstitial = new();
    private readonly Transition[] _named =
    [
        new FadeTransition(), new DelayTransition(), new SpotlightTransition(), new StarSpotlightTransition(), new HexagonSpotlightTransition(), new CustomTransition(),
    ];

    private Transition? _chosen;
    private Thing? _current;
    private bool _movesBack;
    private float _seconds = 1;

    public ScreenCache Cache { get; } = new("GameScene", typeof(IGameScene));

    public Thing? Current => _current.IsHere() ? _current : null;

    public bool IsChanging { get; private set; }

    public float Progress { get; private set; }

    /// <summary>Whether a scene is remembered that was left for itself.</summary>
    public bool RemembersSame { get; set; } = true;

    /// <summary>For both halves of a change.</summary>
    public float Seconds
    {
        get => _seconds;
        set => _seconds = Math.Max(0, value);
    }

    public string TransitionName
    {
        get => Usual.Name;
        set
        {
            if (value == Usual.Name) return;
            var transition = value == _interstitial.Name ? _interstitial : Array.Find(_named, transition => transition.Name == value);
            Debugger.Assert(transition is not null, "");
            if (transition is null) return;
            _chosen = transition;
            Debugger.Verbose($"New transition name - {value}");
        }
    }

    private Transition Usual => _chosen ?? _usual;

    public void ChangeTo(string name, object? param)
    {
        IsChanging = true;
        if (Current is null) director.Initialise();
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

    /// <summary>Loads another scene of the stage and then shows one of its screens.</summary>
    public async Task ChangeEngineScene(string engineSceneName, string sceneName, object? param, string loadingScene)
    {
        IsChanging = true;
        if (Current is not null) await Choose("", isEntering: false).CoTransitionOut(0);
        Progress = 0;
        if (loadingScene != NoLoadingScene) await Load(loadingScene, 0);
        await Load(engineSceneName, Seconds * 2);
        Debugger.Assert(Current is null, "");
        ChangeTo(sceneName, param);
        if (Current is not null) await Choose(sceneName, isEntering: true).CoTransitionOut(0);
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
        var transition = Choose(name, isEntering: true);
        if (Current is not null) await transition.TranslateOut(Seconds / 2, next);
        _current = next;
        await transition.TranslateIn(Seconds / 2, param);
    }

    // An advert may come before the new scene or, if not, after the old one.
    private Transition Choose(string name, bool isEntering)
    {
        if (director.Adverts is not { IsPayer: false } adverts) return Usual;
        var isBefore = adverts.IsPossibleToShowInterstitial(name, true) && isEntering;
        if (!isBefore && (Current is null || !adverts.IsPossibleToShowInterstitial(Current.Name, false))) return Usual;
        _interstitial.SetCond(isBefore ? name : Current!.Name, isBefore);
        return _interstitial;
    }

    private async Task Load(string name, float minSeconds)
    {
        var world = World.Current;
        if (!world.Scenes.IsPlanned(name))
        {
            Debugger.Error("nextScene IsValid false");
            return;
        }
        var old = world.Scenes.Active;
        var loading = world.Scenes.Load(name);
        if (minSeconds > 0) await FillProgress(loading, minSeconds);
        loading.MayOpen = true;
        await loading.Opened;

        if (Current is not null) await Usual.TranslateOut(Seconds / 2, null);
        _current = null;
        world.Scenes.Active = loading.Scene;
        Pool.ClearPool();
        world.Motions.Complete();
        world.Scenes.Close(old);
    }

    private async Task FillProgress(SceneLoading loading, float minSeconds)
    {
        var (elapsed, progress) = (0f, 0f);
        while (progress < SceneLoading.Built)
        {
            Progress = progress / SceneLoading.Built;
            await World.Current.Waits.NextFrame();
            elapsed += World.Current.Clock.Delta;
            progress = Math.Min(elapsed / minSeconds, loading.Progress);
        }
        Progress = 1;
    }
}
