namespace Dovudaz;

/// <summary>Clears the whole way of a treasure, the nearest tile first, and not only the first below it.</summary>
public class SmartFlyAwayPieceAttackStrategy : DefaultFlyAwayPieceAttackStrategy
{
    // They are no hindrance to what falls.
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
            if (candidate.Tile.HasEntity(EntityIndex.TREASURE_PIECE) && candidate.Tile.CanMove()) RankWay(controller, candidate.Tile, candidates);
        }
    }

    private static void RankWay(IPlayGameController controller, Tile treasure, Span<TilePriority> candidates)
    {
        Stack<Tile> ahead = [];
        HashSet<Tile> visited = [];
        var offset = 0;
        AddNextTiles(controller, treasure, ahead);
        while (ahead.TryPop(out var tile))
        {
            if (!visited.Add(tile)) continue;
            if (Find(tile, candidates) is >= 0 and var place)
            {
                candidates[place].SetPriority(candidates[place].Priority / Draws * Draws);
                foreach (var entity in tile.Entities.Sorted)
                {
                    if (entity is not IRect rect || tile.IsRootInRect(rect)) RankEntity(controller, entity, offset, place, candidates);
                }
            }

            offset--;
            AddNextTiles(controller, tile, ahead);
        }
    }

    private static void RankEntity(IPlayGameController controller, Entity entity, int offset, int place, Span<TilePriority> candidates)
    {
        if (Passable.Contains(entity.Index)) return;
        if (entity is not TurnOnPiece lamp)
        {
            Raise(ref candidates[place], offset);
            return;
        }

        if (lamp.Durability > 0)
        {
            candidates[place].SetPriorityGroup(TilePriority.Goal);
            candidates[place].AddPriority(offset);
            return;
        }

        // A lit lamp goes with the last of its group.
        foreach (var tile in controller.PlayingTiles)
        {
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
        for (var place = 0; place < candidates.Length; place++)
        {
            if (candidates[place].Tile == tile) return place;
        }

        return -1;
    }

    /// <summary>Straight on, or to the side where nothing leads on.</summary>
    private static void AddNextTiles(IPlayGameController controller, Tile from, Stack<Tile> ahead)
    {
        foreach (var below in from.GravityDirectionTiles)
        {
            if (below.GravityRiseDirectionTiles.Contains(from)) ahead.Push(below);
        }

        if (from.GravityDirectionTiles.Count > 0) return;

        foreach (var beside in from.DiagonalAdjacentTiles)
        {
            if (TreasurePiece.CanSideDropFrom(controller, beside, from)) ahead.Push(beside);
        }
    }
}
