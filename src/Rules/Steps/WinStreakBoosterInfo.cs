namespace Custom;

/// <summary>What a winning streak brings to the next level.</summary>
/// <param name="StreakCount">From 1 to 3.</param>
/// <param name="CreatedBoosterInfos">The pieces, which lie on the board already.</param>
/// <param name="MoveCount">Moves on top; 0 for none.</param>
public sealed record WinStreakBoosterInfo(int StreakCount, IReadOnlyList<CreateBoosterInfo> CreatedBoosterInfos, int MoveCount = 0);

/// <summary>A piece that took the place of another one.</summary>
public sealed record CreateBoosterInfo(Tile Tile, Entity Entity, Entity? PreviousEntity);
