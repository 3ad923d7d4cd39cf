using System.Buffers;

namespace Dovudaz;

/// <summary>
/// Sends fly-aways to what the open goals need, to what is stuck and to what threatens the level. Chance decides between
/// tiles of equal worth.
/// </summary>
public class DefaultFlyAwayPieceAttackStrategy : IFlyAwayPieceAttackStrategy
{
    private const int StuckBonus = 10_000;
    private const int UnlitBonus = 10_000;
    private const int FountainBonus = 500;
    private const int FountainHitBonus = 300; // for every hit that it has taken since it last threw
    private const int CarpetMalus = 1000; // for every tile between here and the carpet's free end
    private const int BlockedGroundBonus = 20_000;
    private const int BlockedSpreadBonus = 50_000;

    // A hit on the tile does nothing to them, or nothing useful.
    private static readonly HashSet<EntityIndex> Ignored =
    [
        EntityIndex.ABSORB_PIECE, EntityIndex.DIRECTION_CLEAR_BLOCKER_PIECE, EntityIndex.FILL_COLOR_PIECE,
        EntityIndex.FOLLOWER_GOAL, EntityIndex.FOLLOWER_RECEIVER_PIECE, EntityIndex.SPREAD, EntityIndex.GENERATE_GROW_PIECE,
        EntityIndex.COLLECT_COLOR_PIECE, EntityIndex.COLLECT_COLOR_LOCK, EntityIndex.CHANGE_COLOR_PANEL,
        EntityIndex.CLIMBER_CHANGER, EntityIndex.NORMAL_CONVEYOR, EntityIndex.CLOCKWISE_CONVEYOR,
        EntityIndex.COUNTER_CLOCKWISE_CONVEYOR, EntityIndex.EAT_COLOR_PIECE, EntityIndex.REMOVABLE_ROAD,
        EntityIndex.PERMANENT_ROAD, EntityIndex.EXIT_PORTAL, EntityIndex.ENTRANCE_PORTAL,
        EntityIndex.REVERSE_GRAVITY_EXIT_PORTAL, EntityIndex.REVERSE_GRAVITY_ENTRANCE_PORTAL, EntityIndex.TREASURE_GOAL,
        EntityIndex.TOP_WALL, EntityIndex.RIGHT_WALL,
    ];

    public List<Tile> GetTargetTilesOrderByPriority(IPlayGameController controller, int searchCount,
        IReadOnlyCollection<Tile> ignoreTiles, Ability ability)
    {
        var goals = controller.Missions.FindAll(mission => mission?.GetRemainCount(controller) > 0);
        var places = ArrayPool<TilePriority>.Shared.Rent(controller.PlayingTiles.Count);
        var count = 0;
        foreach (var tile in controller.PlayingTiles)
        {
            if (!ignoreTiles.Contains(tile) && CanFlyAway(tile)) places[count++] = Rank(controller, tile, goals, ability);
        }

        var candidates = places.AsSpan(0, count);
        CalculateTreasurePiecePriority(controller, candidates);
        CustomCalculatePriority(controller, candidates, ability);
        var best = TakeBest(candidates, searchCount);
        ArrayPool<TilePriority>.Shared.Return(places, clearArray: true);
        return best;
    }

    protected virtual bool CanFlyAway(Tile tile) =>
        tile is { Visible: true, Entities.Count: > 0 } && !tile.IsLocked() && !tile.IsLockedDrop() && !tile.IsLockedFlyAway()
        && !tile.IsLockedRainbow() && !tile.HasCreator() && !HasPreventFlyAwayEntity(tile);

    protected virtual bool HasPreventFlyAwayEntity(Tile tile) => tile.HasEntity(EntityIndex.COLLECT_COLOR_LOCK);

    /// <summary>The last word on the ranks.</summary>
    protected virtual void CustomCalculatePriority(IPlayGameController controller, Span<TilePriority> candidates, Ability ability)
    {
    }

    /// <summary>What makes way for a treasure is a goal too: the first tile below it that a flyer can clear.</summary>
    protected virtual void CalculateTreasurePiecePriority(IPlayGameController controller, Span<TilePriority> candidates)
    {
        if (!IsTreasureWanted(controller)) return;

        foreach (var candidate in candidates)
        {
            if (!candidate.Tile.HasEntity(EntityIndex.TREASURE_PIECE) || !candidate.Tile.CanMove()) continue;

            var below = FindTileUnderTreasure(candidate.Tile);
            foreach (ref var other in candidates)
            {
                if (other.Tile == below && other.PriorityGroup > TilePriority.Nothing) other.SetPriorityGroup(TilePriority.Goal);
            }
        }
    }

    protected static bool IsTreasureWanted(IPlayGameController controller) =>
        controller.Missions.Exists(mission => mission?.MissionEntity.Index == EntityIndex.TREASURE_PIECE);

    private Tile? FindTileUnderTreasure(Tile treasure)
    {
        HashSet<Tile> visited = [treasure]; // portals can lead in a ring
        var tile = treasure.GravityDirectionTiles.FirstOrDefault();
        while (tile is not null && (!CanFlyAway(tile) || (tile.HasEntity(EntityIndex.TREASURE_PIECE) && !tile.HasLock())))
        {
            if (!visited.Add(tile)) return null;
            tile = tile.GravityDirectionTiles.FirstOrDefault();
        }

        return tile;
    }

    private static TilePriority Rank(IPlayGameController controller, Tile tile, List<Mission?> goals, Ability ability)
    {
        var rank = new TilePriority(tile, controller.Random.Next(0, 1000));
        foreach (var entity in tile.Entities.Sorted)
        {
            if (!Ignored.Contains(entity.Index)) RankEntity(controller, ref rank, entity, FindGoal(controller, tile, entity, goals));
        }

        foreach (var goal in goals)
        {
            if (goal is FillEntityMission { MissionEntity.Index: EntityIndex.SPREAD }) RankGround(ref rank, goal, ability);
        }

        return rank;
    }

    private static void RankEntity(IPlayGameController controller, ref TilePriority rank, Entity entity, Mission? goal)
    {
        switch (entity.Index)
        {
            case EntityIndex.TREASURE_PIECE:
                if (!rank.Tile.CanMove()) rank.SetPriorityGroup(TilePriority.Goal);
                return;
            case EntityIndex.PUZZLE:
                if (goal?.MissionEntity.Index == EntityIndex.PUZZLE && rank.Tile.HasEntity(EntityIndex.NORMAL_SHADE))
                    rank.SetPriorityGroup(TilePriority.Goal);
                return;
            case EntityIndex.PERMANENT_NORMAL_PIECE_SPREADER:
                RankFountain(controller, ref rank, (PermanentNormalPieceSpreader)entity);
                return;
        }

        if (!rank.Tile.CanMove()) rank.Priority += StuckBonus;
        rank.SetPriorityGroup(goal is null ? TilePriority.Something : TilePriority.Goal);
        switch (entity.Index)
        {
            case EntityIndex.TIME_BOMB_PIECE:
                if (entity.GetParameter() is TimeBombParameter { TimeCount: 1 } && controller.GetAllowedMove() > 0)
                    rank.SetPriorityGroup(TilePriority.Threat);
                return;
            case EntityIndex.ROLL_UP:
                if (goal is not null) rank.Priority -= CarpetMalus * Math.Max(0, RollUp.DistanceFromEnd(rank.Tile));
                return;
            case EntityIndex.TURN_ON_PIECE:
                if (entity is IDurability { Durability: > 0 }) rank.Priority += UnlitBonus;
                return;
        }
    }

    // One that has nothing to throw is no target, and chance has no say between those that have.
    private static void RankFountain(IPlayGameController controller, ref TilePriority rank, PermanentNormalPieceSpreader fountain)
    {
        if (!fountain.IsActive(controller)) return;

        rank.SetPriorityGroup(TilePriority.Goal);
        rank.Priority = FountainBonus + FountainHitBonus * (PermanentNormalPieceSpreader.HitsToThrow - fountain.Durability);
    }

    // Spread grows from what a hit carries along; where it cannot go, the way has to be cleared first.
    private static void RankGround(ref TilePriority rank, Mission goal, Ability ability)
    {
        var isBlocked = rank.Tile.HasObstacle();
        if (ability.HasSpread)
        {
            if (!isBlocked && goal.MissionEntity.CanCreateOnTile(rank.Tile)) rank.SetPriorityGroup(TilePriority.Goal);
        }
        else if (isBlocked)
        {
            rank.Priority += rank.Tile.HasSpread() ? BlockedSpreadBonus : BlockedGroundBonus;
        }
    }

    /// <summary>The open goal for which the entity counts. A sender counts for what its receiver is wanted for.</summary>
    private static Mission? FindGoal(IPlayGameController controller, Tile tile, Entity entity, List<Mission?> goals)
    {
        var receiver = entity.Index == EntityIndex.FOLLOWER_SENDER_PIECE
            ? controller.Initializer.EntityTemplates.GetValueOrDefault(EntityIndex.FOLLOWER_RECEIVER_PIECE)
            : null;
        foreach (var goal in goals)
        {
            if (receiver is null ? entity.IsValidMission(tile, goal!.MissionEntity) : goal!.IsValid(tile, receiver)) return goal;
        }

        return null;
    }

    // A few of many: picking them one by one is cheaper than sorting all. Of equals the first on the board is taken.
    private static List<Tile> TakeBest(Span<TilePriority> candidates, int count)
    {
        var best = new List<Tile>(Math.Min(count, candidates.Length));
        while (best.Count < best.Capacity)
        {
            var first = 0;
            for (var i = 1; i < candidates.Length; i++)
            {
                if (candidates[i].IsAbove(candidates[first])) first = i;
            }

            best.Add(candidates[first].Tile);
            candidates[(first + 1)..].CopyTo(candidates[first..]);
            candidates = candidates[..^1];
        }

        return best;
    }
}
