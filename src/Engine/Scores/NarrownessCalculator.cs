namespace Dovudaz;

/// <summary>Tells how narrowly a level was won or lost: 1 on the last move, 0 with all to spare or all still to do.</summary>
public sealed class NarrownessCalculator
{
    private readonly IPlayGameController _controller;
    private readonly int _initialMissionScore;

    public NarrownessCalculator(IPlayGameController controller)
    {
        _controller = controller;
        _initialMissionScore = CalculateMissionScore();
    }

    private NarrownessCalculator(IPlayGameController copy, int initialMissionScore) => (_controller, _initialMissionScore) = (copy, initialMissionScore);

    /// <summary>That of a copied session, which began where this one did.</summary>
    public NarrownessCalculator CloneFor(IPlayGameController copy) => new(copy, _initialMissionScore);

    public float CalculateNarrowness(bool isWin, int movesLeft) =>
        isWin ? Rest(movesLeft, _controller.InitialAllowedMove) : Rest(CalculateMissionScore(), _initialMissionScore);

    /// <summary>The work that is still to do for all goals.</summary>
    public int CalculateMissionScore() => _controller.Missions.Sum(goal => goal is null ? 0 : CalculateMissionScore(goal));

    public int CalculateMissionScore(Mission mission) => mission.MissionEntity switch
    {
        TreasurePiece => CalculateTreasureMissionScore(mission),
        IDurability when mission is not (EliminateDurabilityEntityMission or HitEntityMission) => CalculateDestroyDurabilityEntityMissionScore(mission),
        _ => mission.GetRemainCount(_controller),
    };

    /// <summary>The rows through which treasures still have to fall; one that has yet to come falls through all.</summary>
    public int CalculateTreasureMissionScore(Mission mission)
    {
        var treasures = _controller.Tiles.FindAll(tile => tile.HasEntity(EntityIndex.TREASURE_PIECE));
        return treasures.Sum(tile => tile.Y + 1) + Math.Max(0, mission.GetRemainCount(_controller) - treasures.Count) * _controller.Height;
    }

    /// <summary>The hits that are still to make; what has yet to come counts as it will be.</summary>
    public int CalculateDestroyDurabilityEntityMissionScore(Mission mission)
    {
        var (hits, count) = (0, 0);
        foreach (var tile in _controller.Tiles)
        {
            if (tile.GetEntity(mission.MissionEntity.Index) is not IDurability own || (own is IRect rect && !tile.IsRootInRect(rect))) continue;

            hits += own.Durability;
            count++;
        }

        var coming = _controller.Initializer.CreatorEntities.FirstOrDefault(detail => detail.Entity.CompareTo(mission.MissionEntity) == 0)?.Entity;
        return hits + ((coming as IDurability)?.Durability ?? 0) * Math.Max(0, mission.GetRemainCount(_controller) - count);
    }

    private static float Rest(int left, int all) => all == 0 ? 0 : 1 - (float)left / all;
}
