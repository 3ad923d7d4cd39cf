using System.Text;

namespace VelModule.Probeboard;

/// <summary>Records what happens in one game of the solver.</summary>
internal sealed class GameRecorder : ICollectEvent, IAllowedMoveEvent
{
    private readonly CustomPlayGameController _session;
    private readonly IReadOnlyList<(string Name, int Count)> _missions;
    private readonly StringBuilder _course = new();
    private int _clearedObstacles;

    public GameRecorder(CustomPlayGameController session)
    {
        (_session, _missions) = (session, SolvedGame.LeftMissions(session));
        session.SubjectManager.SubscribeSubjects(this);
    }

    public void OnCollect(Entity entity)
    {
        if (ObstacleUtility.IsObstacle(entity)) _clearedObstacles++;
    }

    public void OnDecreaseAllowedMove(int newCount) =>
        _course.Append(_course.Length > 0 ? " " : "").Append(newCount).Append(':').Append(_session.GetTotalRemainMissionCount());

    /// <summary>Creates the result. Must be called before bonus time changes the board.</summary>
    public CustomSolverResult Finish(SolverResult result, int level, int tryNumber) => new(level, tryNumber)
    {
        CustomEndResult = result.IsCleared
            ? GameEndReason.WIN
            : result.FailReason == FailReason.TimeBombExploded ? GameEndReason.TIME_BOMB : GameEndReason.MOVE,
        InitialMoveCount = result.InitialMoveCount,
        UsedMoveCount = result.UsedMoveCount,
        ShuffleCount = result.ShuffleCount,
        CascadeCount = result.CascadeCount,
        MaxCascadeCount = result.MaxCascadeCount,
        DynamicDifficulty = result.DynamicDifficulty.Value,
        InitialMissions = _missions,
        LeftMissions = SolvedGame.LeftMissions(_session),
        LeftEntities = [.. result.LeftEntities.Select(left => ($"{left.Kind}", left.Count))],
        MoveCoordinates = [.. result.MoveInfos.Select(index => (_session.Tiles[index].X, _session.Tiles[index].Y))],
        Course = _course.ToString(),
        ClearObstacleCount = _clearedObstacles,
        RemainObstacleCount = _session.PlayingTiles.Count(ObstacleUtility.HasObstacleInTile),
    };
}
