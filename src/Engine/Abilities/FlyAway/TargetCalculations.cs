using static Dovudaz.EntityIndex;

namespace Dovudaz;

/// <summary>What a tile is ranked by: an entity on it, or a goal that concerns the ground.</summary>
/// <param name="Mission">The open goal for which the entity counts, if there is one.</param>
/// <param name="Ability">Who asks.</param>
public readonly record struct CalculationParam(Entity? Entity, Mission? Mission, IPlayGameController Controller, Ability Ability);

/// <summary>How each kind of entity and of goal changes the rank of a fly-away's target.</summary>
internal static class TargetCalculations
{
    private const int StuckBonus = 10_000;
    private const int UnlitBonus = 10_000;
    private const int FountainBonus = 500;
    private const int FountainHitBonus = 300; // for every hit that it has taken since it last threw
    private const int CarpetMalus = 1000; // for every tile between here and the carpet's free end
    private const int BlockedGroundBonus = 20_000;
    private const int BlockedSpreadBonus = 50_000;

    // A hit on the tile does nothing to them, or nothing useful.
    private static readonly EntityIndex[] Ignored =
    [
        ABSORB_PIECE, DIRECTION_CLEAR_BLOCKER_PIECE, FILL_COLOR_PIECE, FOLLOWER_GOAL, FOLLOWER_RECEIVER_PIECE, SPREAD, GENERATE_GROW_PIECE,
        COLLECT_COLOR_PIECE, COLLECT_COLOR_LOCK, CHANGE_COLOR_PANEL, CLIMBER_CHANGER, NORMAL_CONVEYOR, CLOCKWISE_CONVEYOR,
        COUNTER_CLOCKWISE_CONVEYOR, EAT_COLOR_PIECE, REMOVABLE_ROAD, PERMANENT_ROAD, EXIT_PORTAL, ENTRANCE_PORTAL,
        REVERSE_GRAVITY_EXIT_PORTAL, REVERSE_GRAVITY_ENTRANCE_PORTAL, TREASURE_GOAL, TOP_WALL, RIGHT_WALL,
    ];

    public delegate void Calculation(ref TilePriority rank, in CalculationParam param);

    /// <summary>Null: the kind has no say. All that aren't here are ranked by <see cref="Default"/>.</summary>
    public static IReadOnlyDictionary<EntityIndex, Calculation?> EntityCalculations { get; } = new Dictionary<EntityIndex, Calculation?>(
        Ignored.Select(kind => new KeyValuePair<EntityIndex, Calculation?>(kind, null)))
    {
        [TIME_BOMB_PIECE] = TimeBomb,
        [TREASURE_PIECE] = Treasure,
        [TURN_ON_PIECE] = Lamp,
        [PUZZLE] = Puzzle,
        [PERMANENT_NORMAL_PIECE_SPREADER] = Fountain,
        [ROLL_UP] = Carpet,
    };

    public static IReadOnlyDictionary<MissionIndex, Calculation> MissionCalculations { get; } = new Dictionary<MissionIndex, Calculation>
    {
        [MissionIndex.FILL_ENTITY] = Ground,
    };

    public static void Default(ref TilePriority rank, in CalculationParam param)
    {
        if (!rank.Tile.CanMove()) rank.AddPriority(StuckBonus);
        rank.SetPriorityGroup(param.Mission is null ? TilePriority.Something : TilePriority.Goal);
    }

    private static void TimeBomb(ref TilePriority rank, in CalculationParam param)
    {
        Default(ref rank, param);
        if (param.Entity is TimeBombPiece { TimeCount: 1 } && param.Controller.GetAllowedMove() > 0) rank.SetPriorityGroup(TilePriority.Threat);
    }

    private static void Treasure(ref TilePriority rank, in CalculationParam param)
    {
        if (!rank.Tile.CanMove()) rank.SetPriorityGroup(TilePriority.Goal);
    }

    private static void Lamp(ref TilePriority rank, in CalculationParam param)
    {
        Default(ref rank, param);
        if (param.Entity is IDurability { Durability: > 0 }) rank.AddPriority(UnlitBonus);
    }

    private static void Puzzle(ref TilePriority rank, in CalculationParam param)
    {
        if (param.Mission?.MissionEntity.Index == PUZZLE && rank.Tile.HasEntity(NORMAL_SHADE)) rank.SetPriorityGroup(TilePriority.Goal);
    }

    // One that has nothing to throw is no target, and chance has no say between those that have.
    private static void Fountain(ref TilePriority rank, in CalculationParam param)
    {
        var fountain = (PermanentNormalPieceSpreader)param.Entity!;
        if (!fountain.IsActive(param.Controller)) return;

        rank.SetPriorityGroup(TilePriority.Goal);
        rank.SetPriority(FountainBonus + FountainHitBonus * (PermanentNormalPieceSpreader.HitsToThrow - fountain.Durability));
    }

    private static void Carpet(ref TilePriority rank, in CalculationParam param)
    {
        Default(ref rank, param);
        if (param.Mission is not null) rank.AddPriority(-CarpetMalus * Math.Max(0, RollUp.DistanceFromEnd(rank.Tile)));
    }

    // Spread grows from what a hit carries along; where it cannot go, the way has to be cleared first.
    private static void Ground(ref TilePriority rank, in CalculationParam param)
    {
        if (param.Mission!.MissionEntity.Index != SPREAD) return;

        var isBlocked = rank.Tile.HasObstacle();
        if (param.Ability.HasSpread)
        {
            if (!isBlocked && param.Mission.MissionEntity.CanCreateOnTile(rank.Tile)) rank.SetPriorityGroup(TilePriority.Goal);
        }
        else if (isBlocked)
        {
            rank.AddPriority(rank.Tile.HasSpread() ? BlockedSpreadBonus : BlockedGroundBonus);
        }
    }
}
