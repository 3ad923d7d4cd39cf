using Dovudaz.BaseSerializer;
using VelModule.Core;

namespace Custom;

/// <summary>A test run of a level for its designer. Nothing in it counts for the player: no life, no stars, no boosters.</summary>
public sealed class TrialPlay : Trait, IEscapeListener
{
    private const float SecondsAtEnd = 1.5f;

    private readonly LevelData _level;
    private readonly int _number;
    private readonly Action<TrialResult?> _closed;
    private readonly Func<CustomPlayGameController, Task>? _autoPlay;
    private readonly CustomGameInitializer? _game;
    private readonly PlayHud _hud = new();
    private readonly CustomPlayGameView _view;
    private CustomPlayGameController? _session;
    private TouchHandler? _touches; // input on the board; null when a program plays

    private TrialPlay(LevelData level, int number, Action<TrialResult?> closed, Func<CustomPlayGameController, Task>? autoPlay, CustomGameInitializer? game)
    {
        _level = level;
        _number = number;
        _closed = closed;
        _autoPlay = autoPlay;
        _game = game;
        _view = new(_hud);
        _view.Ended += (isWon, _) => End(isWon).Forget();
        _hud.Settings.Quit += Leave;
        _hud.Boosters.Thing.Active = false;
    }

    /// <param name="number">Number of the level that gives the landscape and colors.</param>
    /// <param name="closed">Called after the trial has closed, with the result, or with null if the designer left early.</param>
    /// <param name="autoPlay">A program that plays the level; null if the designer plays.</param>
    /// <param name="game">Rules of the game; null for this game. Each trial needs a new instance.</param>
    public static Thing Build(
        LevelData level, int number, Action<TrialResult?> closed, Func<CustomPlayGameController, Task>? autoPlay = null, CustomGameInitializer? game = null)
    {
        var trial = new TrialPlay(level, number, closed, autoPlay, game);
        return new("Trial", trial)
        {
            new Landscape(Land.OfLevel(number).Landscape).Thing, new Thing("Board", trial._view), trial._hud.Thing, trial._hud.Warning,
        };
    }

    public void OnEscape()
    {
        if (_hud.Settings.IsSettingOn) _hud.Settings.UpdateSettingsButtons(false);
        else Leave();
    }

    protected override void OnEnabled() => EscapeButtonHandler.Instance.PushListener(this);

    protected override void OnStarted()
    {
        _session = LevelSession.Open(_level, _view, _game);
        _view.PlaceBoard();
        _view.OpenHud(_number);
        if (_autoPlay is null) _touches = new(_view, _session, _hud.Boosters);
        _session.StartGame();
        _view.FallIn();
        _autoPlay?.Invoke(_session).Forget();
    }

    protected override void OnUpdate()
    {
        if (_session is not { } session || !session.CanPlay()) return;
        session.Update();
        _touches?.Update();
    }

    protected override void OnDisabled() => EscapeButtonHandler.Instance.Remove(this);

    private async Task End(bool isWon)
    {
        if (_session is not { } session) return;
        TrialResult result = new(isWon, session.GetAllowedMove(), session.Missions.Sum(goal => goal is null ? 0 : Math.Max(0, goal.GetRemainCount(session))));
        await _view.WaitForMissionsToFinishMoving();
        await Wait.Seconds(SecondsAtEnd, WhileLive);
        Leave(result);
    }

    public void Leave() => Leave(null);

    private void Leave(TrialResult? result)
    {
        if (_session is not { } session) return;
        _session = null;
        _touches?.Close();
        session.DestroySelf();
        _view.ClearAll();
        Thing.Destroy();
        _closed(result);
    }
}
