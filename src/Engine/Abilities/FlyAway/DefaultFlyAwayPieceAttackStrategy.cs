using System.Buffers;

namespace Dovudaz;

/// <summary>Prefers tiles that help with open goals, whose pieces can't move, or that threaten the level. Ties are broken at random.</summary>
public class DefaultFlyAwayPieceAttackStrategy : IFlyAwayPieceAttackStrategy
{
    /// <summary>Upper limit (exclusive) of the random number that each tile's priority starts with.</summary>
    protected const int RandomLimit = 1000;

    public List<Tile> GetTargetTilesOrderByPriority(IPlayGameController controller, int searchCount,
        IReadOnlyCollection<Tile> ignoreTiles, Ability ability)
    {
        var goals = controller.Missions.FindAll(mission => mission?.GetRemainCount(controller) > 0);
        var priorities = ArrayPool<TilePriority>.Shared.Rent(controller.PlayingTiles.Count);
        var count = 0;
        foreach (var tile in controller.PlayingTiles)
        {
            if (!ignoreTiles.Contains(tile) && CanFlyAway(tile))
                priorities[count++] = GetCalculatedPriority(GetInitializedPriority(controller, tile), goals, controller, ability);
        }

        var candidates = priorities.AsSpan(0, count);
        CalculateTreasurePiecePriority(controller, candidates);
        CustomCalculatePriority(controller, candidates, ability);
        var best = TakeBest(candidates, searchCount);
        ArrayPool<TilePriority>.Shared.Return(priorities, clearArray: true);
        return best;
    }

    protected virtual bool CanFlyAway(Tile tile) =>
        tile is { Visible: true, Entities.Count: > 0 } && !tile.IsLocked() && !tile.IsLockedDrop() && !tile.IsLockedFlyAway()
        && !tile.IsLockedRainbow() && !tile.HasCreator() && !HasPreventFlyAwayEntity(tile);

    protected virtual bool HasPreventFlyAwayEntity(Tile tile) => tile.HasEntity(EntityIndex.COLLECT_COLOR_LOCK);

    /// <summary>Lets a game adjust the priorities after they have been calculated for all candidates.</summary>
    protected virtual void CustomCalculatePriority(IPlayGameController controller, Span<TilePriority> candidates, Ability ability)
    {
    }

    /// <summary>Treats the tiles below treasures as goals: for each treasure, the first tile below it that can be hit.</summary>
    protected virtual void CalculateTreasurePiecePriority(IPlayGameController controller, Span<TilePriority> candidates)
    {
        if (!IsTreasureWanted(controller)) return;

        foreach (var candidate in candidates)
        {
            if (!candidate.Tile.HasEntity(EntityIndex.TREASURE_PIECE) || !candidate.Tile.CanMove()) continue;

            var below = FindTileUnderTreasure(candidate.Tile);
            foreach (ref var other in candidates)
            {
                if (other.Tile == below) SetMissionPriorityGroupUnderTreasure(ref other);
            }
        }
    }

    protected static bool IsTreasureWanted(IPlayGameController controller) =>
        controller.Missions.Exists(mission => mission?.MissionEntity.Index == EntityIndex.TREASURE_PIECE);

    private Tile? FindTileUnderTreasure(Tile treasure)
    {
        HashSet<Tile> visited = [treasure]; // ends the search if portals form a loop
        var tile = treasure.GravityDirectionTiles.FirstOrDefault();
        while (tile is not null && (!CanFlyAway(tile) || (tile.HasEntity(EntityIndex.TREASURE_PIECE) && !tile.HasLock())))
        {
            if (!visited.Add(tile)) return null;
            tile = tile.GravityDirectionTiles.FirstOrDefault();
        }

        return tile;
    }

    /// <summary>Gives the tile the priority of a goal, unless a hit there has no effect.</summary>
    protected static void SetMissionPriorityGroupUnderTreasure(ref TilePriority tilePriority)
    {
        if (tilePriority.PriorityGroup > TilePriority.Useless) tilePriority.SetPriorityGroup(TilePriority.Goal);
    }

    private static TilePriority GetInitializedPriority(IPlayGameController controller, Tile tile) => new(tile, controller.Random.Next(0, RandomLimit));

    private static TilePriority GetCalculatedPriority(TilePriority rank, List<Mission?> goals, IPlayGameController controller, Ability ability)
    {
        foreach (var entity in rank.Tile.Entities.Sorted)
        {
            if (!TargetCalculations.EntityCalculations.TryGetValue(entity.Index, out var calculate)) calculate = TargetCalculations.Default;
            calculate?.Invoke(ref rank, new(entity, GetRelatedMission(rank.Tile, entity, controller, goals), controller, ability));
        }

        foreach (var goal in goals)
        {
            if (TargetCalculations.MissionCalculations.TryGetValue(goal!.Index, out var calculate)) calculate(ref rank, new(null, goal, controller, ability));
        }

        return rank;
    }

    /// <summary>Finds the open goal that the entity counts for, or null. Pieces that move followers when destroyed count for the followers' goal.</summary>
    private static Mission? GetRelatedMission(Tile tile, Entity entity, IPlayGameController controller, List<Mission?> goals)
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

    // Returns the best candidates, the best first. Picking a few one by one is faster than sorting all. The first tile on the board wins a tie.
    private static List<Tile> TakeBest(Span<TilePriority> candidates, int count)
    {
        var best = new List<Tile>(Math.Min(count, candidates.Length));
        while (best.Count < best.Capacity)
        {
            var bestIndex = 0;
            for (var i = 1; i < candidates.Length; i++)
            {
                if (candidates[i].CompareTo(candidates[bestIndex]) < 0) bestIndex = i;
            }

            best.Add(candidates[bestIndex].Tile);
            candidates[(bestIndex + 1)..].CopyTo(candidates[bestIndex..]);
            candidates = candidates[..^1];
        }

        return best;
    }
}
