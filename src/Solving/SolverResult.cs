namespace Dovudaz;

public enum FailReason
{
    OutOfMoves = 0,
    TimeBombExploded = 1,

    /// <summary>There were moves left, but none to make.</summary>
    ShuffleFailed = 2,
}

/// <summary>How a level went.</summary>
public sealed class SolverResult(PlayGameController controller) : IPlayGameShuffleEvent, IPlayGameCascadeEvent
{
    public DynamicDifficulty DynamicDifficulty { get; } = controller.CurrentDynamicDifficulty;

    public int InitialMoveCount { get; } = controller.GetAllowedMove();

    public bool IsCleared { get; private set; }

    public int UsedMoveCount { get; private set; }

    public int ShuffleCount { get; private set; }

    /// <summary>Counts the cascades of all moves together.</summary>
    public int CascadeCount { get; private set; }

    public int MaxCascadeCount { get; private set; }

    /// <summary>Null when the level was won.</summary>
    public FailReason? FailReason { get; private set; }

    /// <summary>The goals that were not reached, with what was missing.</summary>
    public IReadOnlyList<(EntityIndex Kind, int Count)> LeftMissions { get; private set; } = [];

    public IReadOnlyList<(EntityIndex Kind, int Count)> LeftEntities { get; private set; } = [];

    /// <summary>The touched tiles of every move, one after another.</summary>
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
        if (!IsCleared) FailReason = WhyFailed(controller);
    }

    private static FailReason WhyFailed(PlayGameController controller) =>
        controller.DidTimeBombExploded() ? Dovudaz.FailReason.TimeBombExploded
        : controller.GetAllowedMove() > 0 ? Dovudaz.FailReason.ShuffleFailed
        : Dovudaz.FailReason.OutOfMoves;
}
