namespace Custom;

/// <summary>Reward for a winning streak in the next level.</summary>
/// <param name="StreakCount">From 1 to 3.</param>
/// <param name="MoveCount">Additional moves; 0 for none.</param>
public sealed record WinStreakBoosterInfo(int StreakCount, IReadOnlyList<CreateBoosterInfo> CreatedBoosterInfos, int MoveCount = 0);

public sealed record CreateBoosterInfo(Tile Tile, Entity Entity, Entity? PreviousEntity);
