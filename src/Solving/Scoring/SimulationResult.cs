using System.Globalization;
using System.Text;

namespace Dovudaz;

/// <summary>Rates a move that is made on a copy of the level.</summary>
public sealed class SimulationResult(PlayGameController copy, IWeightStrategy weightStrategy)
    : IPlayGameHitEvent, IPlayGameSplashHitEvent, IPlayGameCreateEntityEvent
{
    public int Score { get; private set; }

    public PlayGameController Controller => copy;

    /// <summary>One line for each rated event. Null unless <see cref="SolverUtility.EnableLog"/> is set.</summary>
    public StringBuilder? Histories { get; } = SolverUtility.EnableLog ? new() : null;

    public bool IsCleared => copy.IsMissionCompleted();

    private IEnumerable<Mission> OpenMissions => copy.Missions.OfType<Mission>().Where(mission => mission.GetRemainCount(copy) > 0);

    public void OnHit(IPlayGameController controller, Tile tile, Entity entity, HitType hitType, Ability? hitAbility) =>
        AddScore("Hit", tile, entity, hitType, hitAbility);

    public void OnSplashHit(IPlayGameController controller, Tile tile, Tile caller, HitType hitType, Entity? hitEntity, Entity entity, Ability? hitAbility) =>
        AddScore("SPLASH", tile, entity, hitType, hitAbility);

    public void OnCreateEntity(IPlayGameController controller, EntityIndex index)
    {
        if (index.IsSpecialPiece()) Score += (int)weightStrategy.ExtraWeight;
    }

    /// <summary>
    /// Adds points for progress that isn't reported as a hit: merged pairs, filled jars, new pieces that a goal needs, and treasures
    /// that are closer to their goal.
    /// </summary>
    public void CompareGoals(PlayGameController before)
    {
        for (var i = 0; i < copy.Missions.Count; i++)
        {
            if (copy.Missions[i] is not { } mission) continue;
            var progress = mission switch
            {
                MergeSpecialPieceMission => before.Missions[i]!.GetRemainCount(before) - mission.GetRemainCount(copy),
                { MissionEntity: BaseEatColorEntity eater } => CountFreePlaces(before, eater) - CountFreePlaces(copy, eater),
                _ => Math.Max(0, copy.GetEntityCountOfMission(mission.MissionEntity) - before.GetEntityCountOfMission(mission.MissionEntity)) / 2f,
            };
            Score += (int)(progress * weightStrategy.MissionWeight);
        }

        if (before.GetEntityCount(EntityIndex.TREASURE_PIECE) > 0)
            Score += (int)(new TreasureDistances(before).Progress(before, copy) * weightStrategy.ExtraWeight);
    }

    private void AddScore(string eventName, Tile tile, Entity entity, HitType hitType, Ability? hitAbility)
    {
        var score = GetScore(tile, entity);
        Score += score;
        Histories?.AppendLine(CultureInfo.InvariantCulture, $"{eventName} >> {tile.Index}, {hitType}, {hitAbility?.GetType().Name}, Score >> {score}");
    }

    // Counts how many more pieces all collectors of this kind on the board can take.
    private static int CountFreePlaces(PlayGameController board, BaseEatColorEntity eater) =>
        board.PlayingTiles.Sum(tile => tile.GetEntity(eater.Index) switch { null => 0, FillColorPiece jar => jar.Durability, _ => 1 });

    private int GetScore(Tile tile, Entity entity)
    {
        if (IsWanted(tile, entity)) return (int)(weightStrategy.MissionWeight * weightStrategy.GetMissionEntityWeight(entity));
        if (ClearsWay(tile)) return (int)weightStrategy.ExtraWeight;
        return (int)(entity is TimeBombPiece bomb ? weightStrategy.GetTimeBombScore(bomb.TimeCount) : weightStrategy.GetEntityWeight(entity));
    }

    private bool IsWanted(Tile tile, Entity entity) => copy.Missions.Exists(mission =>
        mission is not null && entity.IsValidMission(tile, mission.MissionEntity) && mission.GetRemainCount(copy) > 0);

    // Returns true below a treasure, which can then fall, and below a candy machine that creates neither special pieces nor pieces for a goal.
    private bool ClearsWay(Tile tile)
    {
        var hasTreasure = false;
        CreatorPiece? creator = null;
        for (var above = tile.Index + copy.Width; above < copy.Tiles.Count; above += copy.Width)
        {
            hasTreasure |= copy.Tiles[above].HasEntity(EntityIndex.TREASURE_PIECE);
            creator ??= copy.Tiles[above].Piece as CreatorPiece;
        }

        return (hasTreasure && !tile.HasLayer(Layer.CONVEYOR)) || (creator is not null && !DropsUsefulPieces(creator));
    }

    private bool DropsUsefulPieces(CreatorPiece creator) => creator.Parameter.CreatorSelections?.Exists(selection =>
        selection is { Selected: true, CreatedEntity: { Index: var kind } }
        && (kind.IsSpecialPiece() || OpenMissions.Any(mission => mission.MissionEntity.Index == kind))) == true;
}
