using static Dovudaz.EntityIndex;

namespace Dovudaz;

/// <summary>Input for calculating the priority of a tile, for one of its entities or for a goal.</summary>
/// <param name="Mission">The open goal that the entity counts for, if any. Without an entity, the goal itself.</param>
/// <param name="Ability">The ability that looks for targets.</param>
public readonly record struct CalculationParam(Entity? Entity, Mission? Mission, IPlayGameController Controller, Ability Ability);

/// <summary>Rules for how each type of entity and goal changes the priority of a fly-away target.</summary>
internal static class TargetCalculations
{
    private const int StuckBonus = 10_000;
    private const int UnlitBonus = 10_000;
    private const int FountainBonus = 500;
    private const int FountainHitBonus = 300; // added to the priority for every hit since the fountain last threw pieces
    private const int CarpetPenalty = 1000; // subtracted from the priority for every tile from the target to the end where hits shorten the carpet
    private const int BlockedTileBonus = 20_000;
    private const int BlockedSpreadBonus = 50_000;

    // Entities that don't change the priority of their tile, because a hit on them has no useful effect.
    private static readonly EntityIndex[] Ignored =
    [
        ABSORB_PIECE, DIRECTION_CLEAR_BLOCKER_PIECE, FILL_COLOR_PIECE, FOLLOWER_GOAL, FOLLOWER_RECEIVER_PIECE, SPREAD, GENERATE_GROW_PIECE,
        COLLECT_COLOR_PIECE, COLLECT_COLOR_LOCK, CHANGE_COLOR_PANEL, CLIMBER_CHANGER, NORMAL_CONVEYOR, CLOCKWISE_CONVEYOR,
        COUNTER_CLOCKWISE_CONVEYOR, EAT_COLOR_PIECE, REMOVABLE_ROAD, PERMANENT_ROAD, EXIT_PORTAL, ENTRANCE_PORTAL,
        REVERSE_GRAVITY_EXIT_PORTAL, REVERSE_GRAVITY_ENTRANCE_PORTAL, TREASURE_GOAL, TOP_WALL, RIGHT_WALL,
    ];

    public delegate void Calculation(ref TilePriority rank, in CalculationParam param);

    /// <summary>How each type of entity changes the priority of its tile; null if it doesn't. Types missing here use <see cref="Default"/>.</summary>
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
        [MissionIndex.FILL_ENTITY] = SpreadGoal,
    };

    public static void Default(ref TilePriority rank, in CalculationParam param)
    {
        if (!rank.Tile.CanMove()) rank.AddPriority(StuckBonus);
        rank.SetPriorityGroup(param.Mission is null ? TilePriority.Useful : TilePriority.Goal);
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

    // A fountain that has nothing to throw gets no extra priority. For others, the priority grows with the hits since the last throw.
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
        if (param.Mission is not null) rank.AddPriority(-CarpetPenalty * Math.Max(0, RollUp.DistanceFromEnd(rank.Tile)));
    }

    // For goals to cover tiles with spread. Only hits that carry spread can create it; other hits should clear the blocked tiles first.
    private static void SpreadGoal(ref TilePriority rank, in CalculationParam param)
    {
        if (param.Mission!.MissionEntity.Index != SPREAD) return;

        var isBlocked = rank.Tile.HasObstacle();
        if (param.Ability.HasSpread)
        {
            if (!isBlocked && param.Mission.MissionEntity.CanCreateOnTile(rank.Tile)) rank.SetPriorityGroup(TilePriority.Goal);
        }
        else if (isBlocked)
        {
            rank.AddPriority(rank.Tile.HasSpread() ? BlockedSpreadBonus : BlockedTileBonus);
        }
    }
}
