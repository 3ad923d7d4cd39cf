using System.Buffers;

namespace Dovudaz;

/// <summary>
/// Sends fly-aways to what the open goals need, to what is stuck and to what threatens the level. Chance decides between
/// tiles of equal worth.
/// </summary>
public class DefaultFlyAwayPieceAttackStrategy : IFlyAwayPieceAttackStrategy
{
    /// <summary>What chance adds to a tile stays below this.</summary>
    protected const int Draws = 1000;

    public List<Tile> GetTargetTilesOrderByPriority(IPlayGameController controller, int searchCount,
        IReadOnlyCollection<Tile> ignoreTiles, Ability ability)
    {
        var goals = controller.Missions.FindAll(mission => mission?.GetRemainCount(controller) > 0);
        var places = ArrayPool<TilePriority>.Shared.Rent(controller.PlayingTiles.Count);
        var count = 0;
        foreach (var tile in controller.PlayingTiles)
        {
            if (!ignoreTiles.Contains(tile) && CanFlyAway(tile))
                places[count++] = GetCalculatedPriority(GetInitializedPriority(controller, tile), goals, controller, ability);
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
                if (other.Tile == below) SetMissionPriorityGroupUnderTreasure(ref other);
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

    /// <summary>Only what is worth a hit by itself.</summary>
    protected static void SetMissionPriorityGroupUnderTreasure(ref TilePriority tilePriority)
    {
        if (tilePriority.PriorityGroup > TilePriority.Nothing) tilePriority.SetPriorityGroup(TilePriority.Goal);
    }

    private static TilePriority GetInitializedPriority(IPlayGameController controller, Tile tile) => new(tile, controller.Random.Next(0, Draws));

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

    /// <summary>The open goal for which the entity counts. A sender counts for what its receiver is wanted for.</summary>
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

    // A few of many: picking them one by one is cheaper than sorting all. Of equals the first on the board is taken.
    private static List<Tile> TakeBest(Span<TilePriority> candidates, int count)
    {
        var best = new List<Tile>(Math.Min(count, candidates.Length));
        while (best.Count < best.Capacity)
        {
            var first = 0;
            for (var i = 1; i < candidates.Length; i++)
            {
                if (candidates[i].CompareTo(candidates[first]) < 0) first = i;
            }

            best.Add(candidates[first].Tile);
            candidates[(first + 1)..].CopyTo(candidates[first..]);
            candidates = candidates[..^1];
        }

        return best;
    }
}
