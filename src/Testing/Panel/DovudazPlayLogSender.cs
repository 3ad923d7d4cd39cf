namespace VelModule.Probeboard;

/// <summary>Creates a record of each level that a tester finishes. For a won level it waits for the final stars after bonus time.</summary>
/// <param name="send">Receives the records.</param>
internal sealed class DovudazPlayLogSender(Action<PlayRecord> send) : ILevelListener
{
    private int? _lastLevel = LevelJournal.Current.Level; // level that was started last; initially the one that is already running, if any
    private int _retries;
    private double _start = GameLoop.Current.Clock.Now;
    private CustomPlayGameController? _session = FindSession(); // is stored, because the page with the level may already be closed when the level ends
    private PlayRecord? _pending; // record of a won level whose final stars aren't known yet

    public void OnLevelBegun(int level)
    {
        Send();
        _retries = level == _lastLevel ? _retries + 1 : 0;
        _lastLevel = level;
        _start = GameLoop.Current.Clock.Now;
        _session = FindSession();
    }

    public void OnLevelEnded(LevelResult result)
    {
        _pending = new(result.Level)
        {
            PlayTime = GameLoop.Current.Clock.Now - _start,
            StarCount = result.Stars,
            RetryCount = _retries,
            ExpectedFailCount = _session?.GetExpectedFailCount() ?? 0,
            UsedMoveCount = _session is null ? 0 : _session.InitialAllowedMove - _session.GetAllowedMove(),
            RemainMoveCount = _session?.GetAllowedMove() ?? 0,
            LeftMissions = _session is null ? [] : SolvedGame.LeftMissions(_session),
            DynamicDifficulty = _session?.CurrentDynamicDifficulty.Value ?? 0,
        };
        if (!result.IsWin) Send();
    }

    public void OnFinalScoreSet(LevelResult result, int before)
    {
        if (_pending?.LevelNum == result.Level) _pending = _pending with { StarCount = result.Stars };
        Send();
    }

    /// <summary>Sends the pending record, if there is one.</summary>
    public void Send()
    {
        if (_pending is { } record) send(record);
        _pending = null;
    }

    private static CustomPlayGameController? FindSession() =>
        World.Current.Scenes.Active.Root.FindBelow<CustomPlayGameView>()?.Controller as CustomPlayGameController;
}
