namespace Dovudaz;

/// <summary>
/// Rules for the targets of dynamic fly-aways. They also consider which other tiles are hit by the landing. Flyers that start
/// in the same move share one ranking of the board.
/// </summary>
public class DynamicFlyAwayAttackStrategy : SmartFlyAwayPieceAttackStrategy
{
    private const int ScorePerGoal = 10_000;

    /// <summary>Returns as many targets as requested. If there are too few good targets, the others are random.</summary>
    /// <param name="startTile">Tile that the flyers leave; null for a flyer in the air.</param>
    public virtual List<FlyAwayAttackData> GetDynamicFlyAwayData(IPlayGameController controller, int searchCount,
        IReadOnlyCollection<Tile> ignoreTiles, DynamicFlyAwayAbility dynamicFlyAwayAbility, Tile? startTile)
    {
        var targets = Ranking.Of(controller).Targets;
        if (targets.Count < searchCount)
        {
            var count = controller.PlayingTiles.Count(tile => tile.Visible);
            foreach (var tile in GetTargetTilesOrderByPriority(controller, count, ignoreTiles, dynamicFlyAwayAbility)) targets.Enqueue(tile);
        }

        List<FlyAwayAttackData> attacks = [];
        while (attacks.Count < searchCount && targets.TryDequeue(out var tile))
            attacks.Add(CreateAttackData(controller, tile, startTile, dynamicFlyAwayAbility));
        AddFlyAwayDataIfNeeded(controller, attacks, dynamicFlyAwayAbility, startTile, searchCount - attacks.Count);
        return attacks;
    }

    /// <summary>Clears the ranking. This also happens with each move of the player.</summary>
    public static void ResetCachedData(IPlayGameController controller) => Ranking.Of(controller).Clear();

    protected override bool CanFlyAway(Tile tile) => tile is { Entities.Count: > 0 } && !tile.IsLocked() && CanFlyAwayNotStrictly(tile);

    protected virtual bool CanFlyAwayNotStrictly(Tile tile) =>
        tile.Visible && !tile.IsLockedFlyAway() && !tile.HasCreator() && !HasPreventFlyAwayEntity(tile);

    protected override void CustomCalculatePriority(IPlayGameController controller, Span<TilePriority> candidates, Ability ability)
    {
        if (ability is not DynamicFlyAwayAbility { LandAbility: { } landing and not HitOneTileAbility }) return;

        foreach (ref var candidate in candidates)
            candidate.AddPriority(AddScoreByAffectedTiles(controller, GetAdditionalHitTiles(controller, candidate.Tile, landing)));
    }

    /// <summary>Aims at the first entity on the tile that counts for a goal, or at the tile itself.</summary>
    protected virtual FlyAwayAttackData CreateAttackData(IPlayGameController controller, Tile tile, Tile? startTile, DynamicFlyAwayAbility ability)
    {
        foreach (var entity in tile.Entities.Sorted)
        {
            if (controller.Missions.Exists(goal => IsReachedByHits(goal) && entity.IsValidMission(tile, goal!.MissionEntity)))
                return new(ability, startTile, tile, entity);
        }

        return new(ability, startTile, tile, targetEntity: null);
    }

    protected virtual void AddFlyAwayDataIfNeeded(IPlayGameController controller, List<FlyAwayAttackData> currentDataList,
        DynamicFlyAwayAbility dynamicFlyAwayAbility, Tile? startTile, int needCount)
    {
        if (needCount < 1 || controller.PlayingTiles.FindAll(CanFlyAwayNotStrictly) is not [_, ..] tiles) return;

        for (; needCount > 0; needCount--)
            currentDataList.Add(new(dynamicFlyAwayAbility, startTile, tiles[controller.Random.Next(0, tiles.Count)], targetEntity: null));
    }

    /// <summary>Returns the total score of all entities on the tiles that count for a goal.</summary>
    protected virtual int AddScoreByAffectedTiles(IPlayGameController controller, List<Tile> affectedTiles)
    {
        var scores = Ranking.Of(controller).Scores;
        var total = 0;
        foreach (var tile in affectedTiles)
        {
            if (!scores.TryGetValue(tile, out var score)) scores.Add(tile, score = ScorePerGoal * CountGoals(controller, tile));
            total += score;
        }

        return total;
    }

    protected virtual List<Tile> GetAdditionalHitTiles(IPlayGameController controller, Tile hitTile, Ability landAbility) =>
        landAbility is ICalculableRangeAbility area ? [.. area.CalculateAffectedTiles(controller, hitTile), hitTile] : [];

    private static int CountGoals(IPlayGameController controller, Tile tile)
    {
        var count = 0;
        foreach (var entity in tile.Entities)
            count += controller.Missions.Count(goal => IsReachedByHits(goal) && entity.IsAchievableMission(tile, goal!.MissionEntity));
        return count;
    }

    private static bool IsReachedByHits(Mission? goal) =>
        goal is DestroyEntityMission or HitEntityMission or EliminateEntityMission && goal.MissionEntity is not TreasurePiece;

    /// <summary>Scores of the tiles and the best targets on a session's board, valid until the next move.</summary>
    private sealed class Ranking
    {
        private int _move;

        /// <summary>Targets that no flyer has taken yet, best first.</summary>
        public Queue<Tile> Targets { get; } = [];

        public Dictionary<Tile, int> Scores { get; } = [];

        public static Ranking Of(IPlayGameController controller)
        {
            var ranking = controller.GetShared(_ => new Ranking());
            if (ranking._move != controller.UsedMove) ranking.Clear();
            ranking._move = controller.UsedMove;
            return ranking;
        }

        public void Clear()
        {
            Targets.Clear();
            Scores.Clear();
        }
    }
}
