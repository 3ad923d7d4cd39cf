namespace Dovudaz;

/// <summary>Calculates how close a win or a loss was, from 0 (clear) to 1 (with the last move, or with almost nothing left to do).</summary>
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

    /// <summary>Creates a calculator for a copy of the session, with the same initial goals.</summary>
    public NarrownessCalculator CloneFor(IPlayGameController copy) => new(copy, _initialMissionScore);

    public float CalculateNarrowness(bool isWin, int movesLeft) =>
        isWin ? GetNarrowness(movesLeft, _controller.InitialAllowedMove) : GetNarrowness(CalculateMissionScore(), _initialMissionScore);

    /// <summary>Remaining work for all goals: the sum of the missing hits and entities, and of the rows that treasures still have to fall.</summary>
    public int CalculateMissionScore() => _controller.Missions.Sum(goal => goal is null ? 0 : CalculateMissionScore(goal));

    public int CalculateMissionScore(Mission mission) => mission.MissionEntity switch
    {
        TreasurePiece => CalculateTreasureMissionScore(mission),
        IDurability when mission is not (EliminateDurabilityEntityMission or HitEntityMission) => CalculateDestroyDurabilityEntityMissionScore(mission),
        _ => mission.GetRemainCount(_controller),
    };

    /// <summary>Number of rows that treasures still have to fall. Treasures that haven't appeared yet count with all rows.</summary>
    public int CalculateTreasureMissionScore(Mission mission)
    {
        var treasures = _controller.Tiles.FindAll(tile => tile.HasEntity(EntityIndex.TREASURE_PIECE));
        return treasures.Sum(tile => tile.Y + 1) + Math.Max(0, mission.GetRemainCount(_controller) - treasures.Count) * _controller.Height;
    }

    /// <summary>Number of hits still needed. Entities that haven't appeared yet count with their initial durability.</summary>
    public int CalculateDestroyDurabilityEntityMissionScore(Mission mission)
    {
        var (hits, count) = (0, 0);
        foreach (var tile in _controller.Tiles)
        {
            if (tile.GetEntity(mission.MissionEntity.Index) is not IDurability durable || (durable is IRect rect && !tile.IsRootInRect(rect))) continue;

            hits += durable.Durability;
            count++;
        }

        var template = _controller.Initializer.CreatorEntities.FirstOrDefault(detail => detail.Entity.CompareTo(mission.MissionEntity) == 0)?.Entity;
        return hits + ((template as IDurability)?.Durability ?? 0) * Math.Max(0, mission.GetRemainCount(_controller) - count);
    }

    private static float GetNarrowness(int remaining, int total) => total == 0 ? 0 : 1 - (float)remaining / total;
}
