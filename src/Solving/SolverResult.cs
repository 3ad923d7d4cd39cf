namespace Dovudaz;

public enum FailReason
{
    OutOfMoves = 0,
    TimeBombExploded = 1,

    /// <summary>Moves were left, but none was possible, even after shuffling. Also used if the solver was stopped early.</summary>
    ShuffleFailed = 2,
}

/// <summary>Result of a level that a solver has played.</summary>
public sealed class SolverResult(PlayGameController controller) : IPlayGameShuffleEvent, IPlayGameCascadeEvent
{
    public DynamicDifficulty DynamicDifficulty { get; } = controller.CurrentDynamicDifficulty;

    public int InitialMoveCount { get; } = controller.GetAllowedMove();

    public bool IsCleared { get; private set; }

    public int UsedMoveCount { get; private set; }

    public int ShuffleCount { get; private set; }

    /// <summary>Number of tiles in all matches that falling pieces have made.</summary>
    public int CascadeCount { get; private set; }

    /// <summary>Largest number of such tiles in a single frame.</summary>
    public int MaxCascadeCount { get; private set; }

    /// <summary>Null if the level was won.</summary>
    public FailReason? FailReason { get; private set; }

    /// <summary>Goals that weren't reached, with the missing numbers.</summary>
    public IReadOnlyList<(EntityIndex Kind, int Count)> LeftMissions { get; private set; } = [];

    public IReadOnlyList<(EntityIndex Kind, int Count)> LeftEntities { get; private set; } = [];

    /// <summary>Indexes of the tiles that the solver has touched, in order.</summary>
    public List<int> MoveInfos { get; } = [];

    public void OnShuffle() => ShuffleCount++;

    public void OnCascade(int count)
    {
        CascadeCount += count;
        MaxCascadeCount = Math.Max(MaxCascadeCount, count);
    }

    public override string ToString() =>
        $"dd: {DynamicDifficulty.Value}, cl: {IsCleared}, im: {InitialMoveCount}, um: {UsedMoveCount}, "
        + $"""
        sh: {ShuffleCount}, cc: {CascadeCount}, Mcc: {MaxCascadeCount}
        {string.Join(',', LeftEntities.Select(left => $"'{left.Kind}_{left.Count}'"))}
        {string.Join(',', MoveInfos.Select(index => $"({index})"))}
        """;

    internal void Finish(PlayGameController controller)
    {
        IsCleared = controller.IsMissionCompleted();
        UsedMoveCount = InitialMoveCount - controller.GetAllowedMove();
        LeftMissions = SolverUtility.GetLeftMissions(controller);
        LeftEntities = SolverUtility.GetLeftEntities(controller);
        if (!IsCleared) FailReason = FindFailReason(controller);
    }

    private static FailReason FindFailReason(PlayGameController controller) =>
        controller.DidTimeBombExploded() ? Dovudaz.FailReason.TimeBombExploded
        : controller.GetAllowedMove() > 0 ? Dovudaz.FailReason.ShuffleFailed
        : Dovudaz.FailReason.OutOfMoves;
}
