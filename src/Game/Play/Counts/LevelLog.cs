using System.Text;
using VelModule.CommonLog;
using VelModule.DataSetManager;
using VelModule.Utility;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.Base;
using static VovUzorudid.AnalyticsBase.Constants;

namespace Custom;

/// <summary>Records a level from its start, and sends one log entry when it ends for any reason.</summary>
internal sealed class LevelLog : ILevelListener, IAllowedMoveEvent, IContinueEvent, IApplicationEventListener
{
    private const string Won = "won";

    private readonly string _id = Guid.NewGuid().ToString();
    private readonly string _startDate = DateTimeWrapper.NowUtc.ToExactString();
    private readonly string _version;
    private readonly double _start = GameLoop.Current.Clock.RealNow;
    private readonly int _level;
    private readonly int _levelsVersion = LevelFiles.Version; // remembered from the start, because newer levels may be downloaded during play
    private readonly CustomPlayGameController _session;
    private readonly IReadOnlyList<int> _starScores;
    private readonly int _starsBefore;
    private readonly bool _isFirstTry;
    private readonly int _givenMoves;
    private readonly StringBuilder _course = new();
    private readonly PerformanceInfoPlayLogger _performance = new();
    private readonly List<string> _usedItems = [];
    private int _addedMoves;
    private string _result = "left";
    private (double Time, int MovesLeft, float Narrowness)? _end; // state at the end of the level, before bonus time uses up the remaining moves

    /// <param name="session">A session that has not been started yet.</param>
    /// <param name="starScores">Scores that earn the stars.</param>
    public LevelLog(int level, CustomPlayGameController session, IReadOnlyList<int> starScores)
    {
        _level = level;
        _version = LevelFiles.VersionOf(level);
        _session = session;
        _starScores = starScores;
        _starsBefore = StarCount.Get(level);
        _isFirstTry = PlayerInfo.IsFirstTry(level);
        _givenMoves = session.GetAllowedMove();
        session.SubjectManager.SubscribeSubjects(this);
        LevelJournal.Current.Subject.SubscribeSubjects(this);
        Wallet.ItemChangedCallback += OnItemChanged;
        ApplicationEventHelper.AddListener(this);
        var stage = $"000_NORMAL/000_NORMAL/{level}";
        AnalyticsHelper.StartStageEvent(stage, level);
        TallymanStage.SetStageName(stage);
        TallymanStage.Session = _id;
        ClearInfoLogger.SaveLog(Describe());
    }

    private (double Time, int MovesLeft, float Narrowness) Now =>
        (GameLoop.Current.Clock.RealNow, _session.GetAllowedMove(), _session.ComputeNarrowness(_result == Won, _session.GetAllowedMove()));

    private string Difficulty =>
        _session.CurrentDynamicDifficulty == DynamicDifficulty.EASY ? "easy"
        : _session.CurrentDynamicDifficulty == DynamicDifficulty.HARD ? "hard"
        : "normal";

    public void OnDecreaseAllowedMove(int newCount)
    {
        _performance.AddMoveCount(1);
        if (_end is not null) return;
        _course.Append($"{newCount}:{_session.Missions.Sum(goal => goal?.GetRemainCount(_session) ?? 0)} ");
        ClearInfoLogger.SaveLog(Describe());
    }

    public void OnContinue(int addedMoves)
    {
        _addedMoves += addedMoves;
        ActionEventManager.AddValue(AEO_Events.CONTINUE, 1);
    }

    public void OnLevelEnded(LevelResult result)
    {
        if (result.EndReason == GameEndReason.CANCEL) return; // nothing to set, because the log entry says "left" until there is another result
        SetResult(result.IsWin ? Won : result.EndReason == GameEndReason.TIME_BOMB ? "time bomb" : "out of moves");
        if (!result.IsWin) return;
        ActionEventManager.AddValue(AEO_Events.CLEAR_LEVEL, 1);
        if (result.IsFirstWin) LogHelper.SendLevelClearLog(result.Level);
    }

    public void OnApplicationPause(bool paused)
    {
        if (paused) ClearInfoLogger.SaveLog(Describe());
    }

    public void OnApplicationQuit() => LogHelper.OnEndGame();

    /// <summary>Sends the log entry. Called when the board is closed, and when the game ends.</summary>
    public void End()
    {
        Wallet.ItemChangedCallback -= OnItemChanged;
        LevelJournal.Current.Subject.UnsubscribeSubjects(this);
        ApplicationEventHelper.RemoveListener(this);
        _performance.Finish();
        ClearInfoLogger.SendLog(Describe());
        AnalyticsHelper.EndStageEvent(_result == Won, _level);
        TallymanStage.Session = null;
    }

    private void SetResult(string result)
    {
        _result = result;
        _end = Now;
        ClearInfoLogger.SaveLog(Describe());
    }

    private void OnItemChanged(InventoryItem item, int change)
    {
        if (change < 0 && BoosterInfo.Of(item.Id) is not null) _usedItems.Add(item.Id);
    }

    private EventParameters Describe()
    {
        var end = _end ?? Now;
        return new()
        {
            { "play", _id },
            { "level", _level },
            { "version", _version },
            { "level_set", DataSetManager.Current.GetPostfix() },
            { "levels_version", _levelsVersion },
            { "begun", _startDate },
            { "result", _result },
            { "seconds", Math.Round(end.Time - _start, 1) },
            { "first_try", _isFirstTry },
            { "stars_before", _starsBefore },
            { "stars", _result == Won ? _session.CountStars(_starScores) : 0 },
            { "score", _session.Score },
            { "moves_given", _givenMoves },
            { "moves_added", _addedMoves },
            { "moves_left", end.MovesLeft },
            { "narrowness", Math.Round(end.Narrowness, 2) },
            { "continues", _session.ContinueCount },
            { "goals", string.Join(", ", _session.Missions.OfType<Mission>().Select(DescribeGoal)) },
            { "difficulty", Difficulty },
            { "used", string.Join(", ", _usedItems) },
            { "course", _course.ToString().TrimEnd() },
        };
    }

    private string DescribeGoal(Mission goal) => $"{NameOf(goal.MissionEntity)} {goal.GetRemainCount(_session)} of {goal.InitialGoalCount}";

    private static string NameOf(Entity goal) =>
        CustomColorIndex.Names.ElementAtOrDefault(goal.GetColor().Value) is { } color ? $"{color} {goal.Index}" : $"{goal.Index}";
}
