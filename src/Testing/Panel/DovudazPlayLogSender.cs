namespace VelModule.Probeboard;

/// <summary>Makes the record of each level that the player ends. A level that is won has its stars only after bonus time.</summary>
/// <param name="send">Takes a record.</param>
internal sealed class DovudazPlayLogSender(Action<PlayRecord> send) : ILevelListener
{
    private int? _lastLevel = LevelJournal.Current.Level; // he may be in it
    private int _retries;
    private double _start = GameLoop.Current.Clock.Now;
    private CustomPlayGameController? _session = FindSession(); // the page may be gone when its level ends
    private PlayRecord? _won; // whose stars are still counted

    public void OnLevelBegun(int level)
    {
        Send();
        (_retries, _lastLevel, _start, _session) = (level == _lastLevel ? _retries + 1 : 0, level, GameLoop.Current.Clock.Now, FindSession());
    }

    public void OnLevelEnded(LevelResult result)
    {
        _won = new(result.Level)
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

    public void OnLevelRated(LevelResult result, int before)
    {
        if (_won?.LevelNum == result.Level) _won = _won with { StarCount = result.Stars };
        Send();
    }

    /// <summary>What is still held back.</summary>
    public void Send()
    {
        if (_won is { } record) send(record);
        _won = null;
    }

    private static CustomPlayGameController? FindSession() =>
        World.Current.Scenes.Active.Root.FindBelow<CustomPlayGameView>()?.Controller as CustomPlayGameController;
}
