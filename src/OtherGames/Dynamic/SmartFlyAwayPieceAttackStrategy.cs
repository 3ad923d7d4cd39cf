/*
 * Ranks targets that clear the way for treasures. For each movable treasure among the candidates,
 * RankPath walks the tiles it can fall to, and RankEntity raises the priority where an entity is
 * in the way. The results are written into the caller's span; tiles on the path that aren't
 * candidates are walked but not ranked.
 */
namespace Dovudaz;

/// <summary>Lets fly-away pieces aim at any tile on a treasure's path, the nearest first, instead of only the first tile below it.</summary>
public class SmartFlyAwayPieceAttackStrategy : DefaultFlyAwayPieceAttackStrategy
{
    // Entities through which pieces can fall
    private static readonly HashSet<EntityIndex> Passable =
    [
        EntityIndex.CHANGE_COLOR_PANEL, EntityIndex.CLIMBER_CHANGER, EntityIndex.NORMAL_CONVEYOR, EntityIndex.CLOCKWISE_CONVEYOR,
        EntityIndex.COUNTER_CLOCKWISE_CONVEYOR, EntityIndex.EAT_COLOR_PIECE, EntityIndex.EXIT_PORTAL, EntityIndex.ENTRANCE_PORTAL,
        EntityIndex.REVERSE_GRAVITY_EXIT_PORTAL, EntityIndex.REVERSE_GRAVITY_ENTRANCE_PORTAL, EntityIndex.TOP_WALL, EntityIndex.RIGHT_WALL,
        EntityIndex.REMOVABLE_ROAD, EntityIndex.PERMANENT_ROAD, EntityIndex.TREASURE_GOAL,
    ];

    protected override void CalculateTreasurePiecePriority(IPlayGameController controller, Span<TilePriority> candidates)
    {
        if (!IsTreasureWanted(controller)) return;

        foreach (var candidate in candidates)
        {
            if (candidate.Tile.HasEntity(EntityIndex.TREASURE_PIECE) && candidate.Tile.CanMove()) RankPath(controller, candidate.Tile, candidates);
        }
    }

    private static void RankPath(IPlayGameController controller, Tile treasure, Span<TilePriority> candidates)
    {
        Stack<Tile> nextTiles = [];
        HashSet<Tile> visited = [];
        var offset = 0;
        AddNextTiles(controller, treasure, nextTiles);
        // The walk is depth first, and offset drops by 1 per visited tile, so three tiles in a
        // column get 0, -1 and -2. It counts visits, not distance: where the path forks, the
        // second branch ranks behind the whole first one.
        while (nextTiles.TryPop(out var tile))
        {
            // Branches can meet again at the same tile. Without this check it would be ranked
            // twice, and a circular path would never end.
            if (!visited.Add(tile)) continue;
            if (Find(tile, candidates) is >= 0 and var index)
            {
                // Drops the remainder below a multiple of RandomLimit, which could otherwise
                // outweigh the small offsets.
                candidates[index].SetPriority(candidates[index].Priority / RandomLimit * RandomLimit);
                foreach (var entity in tile.Entities.Sorted)
                {
                    // An entity that covers a rectangle of tiles counts only at its root tile.
                    if (entity is not IRect rect || tile.IsRootInRect(rect)) RankEntity(controller, entity, offset, index, candidates);
                }
            }

            offset--;
            AddNextTiles(controller, tile, nextTiles);
        }
    }

    private static void RankEntity(IPlayGameController controller, Entity entity, int offset, int index, Span<TilePriority> candidates)
    {
        if (Passable.Contains(entity.Index)) return;
        if (entity is not TurnOnPiece lamp)
        {
            Raise(ref candidates[index], offset);
            return;
        }

        if (lamp.Durability > 0)
        {
            candidates[index].SetPriorityGroup(TilePriority.Goal);
            candidates[index].AddPriority(offset);
            return;
        }

        // A lit lamp disappears only when its whole group is lit, so the unlit lamps are the targets.
        foreach (var tile in controller.PlayingTiles)
        {
            // The unlit lamps get the offset of the lit lamp on the path, wherever they are
            // themselves.
            if (tile.IsSameGroup(lamp, includeHide: false) && tile.GetEntity<TurnOnPiece>()!.Durability > 0 && Find(tile, candidates) is >= 0 and var unlit)
                Raise(ref candidates[unlit], offset);
        }
    }

    private static void Raise(ref TilePriority rank, int offset)
    {
        SetMissionPriorityGroupUnderTreasure(ref rank);
        rank.AddPriority(offset);
    }

    private static int Find(Tile tile, Span<TilePriority> candidates)
    {
        for (var index = 0; index < candidates.Length; index++)
        {
            if (candidates[index].Tile == tile) return index;
        }

        return -1;
    }

    /// <summary>Adds the tiles to which a piece can fall next: in the direction of gravity, or diagonally if no tile is there.</summary>
    private static void AddNextTiles(IPlayGameController controller, Tile from, Stack<Tile> nextTiles)
    {
        foreach (var below in from.GravityDirectionTiles)
        {
            // Follows a link only if the lower tile also leads back to this one.
            if (below.GravityRiseDirectionTiles.Contains(from)) nextTiles.Push(below);
        }

        // Tests for any tile in the direction of gravity, even one rejected above, so a one-way
        // link still rules out the diagonals.
        if (from.GravityDirectionTiles.Count > 0) return;

        foreach (var diagonal in from.DiagonalAdjacentTiles)
        {
            if (TreasurePiece.CanSideDropFrom(controller, diagonal, from)) nextTiles.Push(diagonal);
        }
    }
}
