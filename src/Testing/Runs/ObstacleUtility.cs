namespace VelModule.Probeboard;

/// <summary>Detects obstacles on the board.</summary>
public static class ObstacleUtility
{
    private static readonly HashSet<EntityIndex> Locks =
    [
        EntityIndex.FIXED_MATCH_LOCK, EntityIndex.MOVABLE_MATCH_LOCK, EntityIndex.CAPTURE_LOCK, EntityIndex.BLOCKER_LOCK, EntityIndex.FIXED_CHANGEABLE_LOCK,
    ];

    private static readonly HashSet<EntityIndex> Helpful =
    [
        EntityIndex.NORMAL_PIECE, EntityIndex.LINE_PIECE, EntityIndex.BOMB_PIECE,
        EntityIndex.RAINBOW_PIECE, EntityIndex.CROSS_PIECE, EntityIndex.FLY_AWAY_PIECE,
    ];

    public static bool HasObstacleInTile(Tile tile) =>
        tile.Visible && !tile.HasCreator()
        && (tile.HasLock() || tile.HasEntity(EntityIndex.NORMAL_SHADE) || (tile.Piece is { } piece && !Helpful.Contains(piece.Index)));

    public static bool IsObstacle(Entity entity) =>
        Locks.Contains(entity.Index) || (entity.Index != EntityIndex.RAINBOW_PIECE && !entity.CanMatch());
}
