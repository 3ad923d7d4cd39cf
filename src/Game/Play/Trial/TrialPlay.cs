using Dovudaz.BaseSerializer;
using VelModule.Core;

namespace Custom;

/// <summary>A level that its maker tries out. Nothing that happens here is the player's: no life, no star, no booster.</summary>
public sealed class TrialPlay : Trait, IEscapeListener
{
    private const float SecondsAtEnd = 1.5f;

    private readonly LevelData _level;
    private readonly int _number;
    private readonly Action<TrialResult?> _left;
    private readonly Func<CustomPlayGameController, Task>? _player;
    private readonly CustomGameInitializer? _game;
    private readonly PlayHud _hud = new();
    private readonly CustomPlayGameView _view;
    private CustomPlayGameController? _session;
    private TouchHandler? _touches; // none for who only looks on

    private TrialPlay(LevelData level, int number, Action<TrialResult?> left, Func<CustomPlayGameController, Task>? player, CustomGameInitializer? game)
    {
        (_level, _number, _left, _player, _game) = (level, number, left, player, game);
        _view = new(_hud);
        _view.Ended += (isWon, _) => End(isWon).Forget();
        _hud.Settings.Quit += Leave;
        _hud.Boosters.Thing.Active = false;
    }

    /// <param name="level">The level as it is played.</param>
    /// <param name="number">Whose dress it has.</param>
    /// <param name="left">Told how it went when it is won or lost, and null when it is left before. Then all of it is gone.</param>
    /// <param name="player">Plays it from its start on, in the place of whoever looks on.</param>
    /// <param name="game">The game whose rules hold; null for this one's. It serves for one level.</param>
    public static Thing Build(
        LevelData level, int number, Action<TrialResult?> left, Func<CustomPlayGameController, Task>? player = null, CustomGameInitializer? game = null)
    {
        var trial = new TrialPlay(level, number, left, player, game);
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
        if (_player is null) _touches = new(_view, _session, _hud.Boosters);
        _session.StartGame();
        _view.RainIn();
        _player?.Invoke(_session).Forget();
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
        _left(result);
    }
}
