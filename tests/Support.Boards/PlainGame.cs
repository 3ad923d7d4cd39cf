/*
 * Defines default match-3 rules that tests pass to a session, with tables for pieces, goals,
 * matches and merges. Property initializers fill most tables, then the constructor builds the
 * settings and states, which need the rules object or the steps. An object initializer runs last
 * and can replace any property with an init accessor. The settings keep a link to one rules
 * object, so Start in RandomPlay creates new rules for each game.
 */
namespace Coppermere.Support;

/// <summary>
/// The simplest rules for a game in which players swap pieces: six colors, the usual shapes of matches, and all entities of the engine with
/// their default behavior.
/// </summary>
public class PlainGame : IGameInitializer
{
    /// <summary>
    /// One static object that the mission templates of all rules objects share, also across games
    /// that run in parallel, so it must not be changed.
    /// </summary>
    private static readonly NormalPiece AnyPiece = new(ColorIndex.ALL);
    /// <summary>
    /// Tests draw color indices with Next(6), which gives 0 to 5, one for each name here. Keep the
    /// count and those draws in step.
    /// </summary>
    private static readonly string[] SixColors = ["Red", "Yellow", "Green", "Blue", "Purple", "Orange"];

    /// <summary>
    /// The steps are handed on in the order given. Without arguments the array is empty, so no step
    /// follows a move.
    /// </summary>
    public PlainGame(params AfterMatchStep[] steps)
    {
        // Built here because a property initializer can't use "this". A setting that reads the
        // rules in its constructor sees only the defaults, since object initializers haven't run
        // yet.
        GlobalSettings =
        [
            new NormalPieceGlobalSetting(this), new ScoreGlobalSetting(this), new CameraGlobalSetting(this),
            new ReverseGravityGlobalSetting(this),
        ];
        States =
        [
            new ReadyGameState(), new Match3PlayGameState(), new AfterPlayGameState(steps), new FailGameState(),
            new SuccessGameState(), new ShowComboGameState(),
        ];
    }

    public float TileWidth => 76;

    public float TileHeight => 84;

    /// <summary>
    /// Several legend rows can share an entity index, and ToDictionary throws on duplicate keys.
    /// Grouping first avoids that and keeps the template of the earliest row for each index.
    /// </summary>
    public IReadOnlyDictionary<EntityIndex, Entity> EntityTemplates { get; init; } =
        Legend.Rows.GroupBy(row => row.Template.Index).ToDictionary(kind => kind.Key, kind => kind.First().Template);

    /// <summary>
    /// Keyed by each mission's own index, so adding a second mission with the same index makes the
    /// creation of the rules throw.
    /// </summary>
    public IReadOnlyDictionary<MissionIndex, Mission> MissionTemplates { get; init; } = new Mission[]
    {
        new DestroyEntityMission(AnyPiece), new EliminateEntityMission(AnyPiece), new HitEntityMission(AnyPiece),
        new FillEntityMission(AnyPiece), new EliminateDurabilityEntityMission(AnyPiece),
        new MergeSpecialPieceMission(AnyPiece, AnyPiece), new ReachScoreMission(),
    }.ToDictionary(mission => mission.Index);

    /// <summary>
    /// Has no init accessor: a test can add to or remove from this list, but can't replace it.
    /// </summary>
    public List<GlobalSetting> GlobalSettings { get; }

    public int MissionCount => 4;

    public IReadOnlyList<string> ColorNames { get; init; } = SixColors;

    public int ScoreCount => 3;

    public IReadOnlyList<CreatorDetail> CreatorEntities { get; init; } = [];

    public IReadOnlyList<CreatorDetail> SpreaderEntities { get; init; } = [];

    public IReadOnlyList<CreatorDetail> SpecialPieceEntities { get; init; } =
    [
        new("Line", new LinePiece(ColorIndex.RANDOM, LineDirection.RANDOM)),
        new("Bomb", new BombPiece(ColorIndex.RANDOM)),
        new("Rainbow", new RainbowPiece()),
    ];

    public IReadOnlyList<CreatorDetail> MysteryEntities { get; init; } = [];

    /// <summary>
    /// Null if a test sets nothing, unlike the lists above, which are empty then.
    /// </summary>
    public IReadOnlyList<CreatorDetail>? BossAttackEntities { get; init; }

    /// <summary>
    /// The shapes overlap: a row of five also contains rows of four and three. The longer rows
    /// therefore stand before the shorter ones; keep this order when adding a shape.
    /// </summary>
    public IReadOnlyList<MatchCondition> MatchConditions { get; init; } =
    [
        new FiveStraightMatchCondition(hasColor: false),
        new ThreeDoubleMatchCondition(hasColor: true),
        new FourStraightMatchCondition(hasColor: true),
        new SquareMatchCondition(hasColor: true),
        new ThreeStraightMatchCondition(hasColor: true),
        new NoColorMatchCondition(hintPriority: 10),
    ];

    /// <summary>
    /// The five special kinds form 15 pairs, counting a kind with itself. Each has one entry, in
    /// one order only, and the normal piece with a rainbow makes 16. A new special kind needs an
    /// entry with each kind and with itself to keep the table complete. removePiece is false for
    /// pairs with a rainbow or fly-away piece, except for two rainbows.
    /// </summary>
    public IReadOnlyList<MergeCondition> MergeConditions { get; init; } =
    [
        new(EntityIndex.NORMAL_PIECE, EntityIndex.RAINBOW_PIECE, new RainbowByMergeAbility(), removePiece: false, swapOnMerge: true),
        new(EntityIndex.LINE_PIECE, EntityIndex.RAINBOW_PIECE, new RainbowLineAbility(), removePiece: false),
        new(EntityIndex.BOMB_PIECE, EntityIndex.RAINBOW_PIECE, new RainbowBombAbility(), removePiece: false),
        new(EntityIndex.CROSS_PIECE, EntityIndex.RAINBOW_PIECE, new RainbowCrossAbility(), removePiece: false),
        new(EntityIndex.FLY_AWAY_PIECE, EntityIndex.RAINBOW_PIECE, new RainbowFlyAwayAbility(), removePiece: false),
        new(EntityIndex.RAINBOW_PIECE, EntityIndex.RAINBOW_PIECE, new HitAllAbility(), removePiece: true),
        new(EntityIndex.LINE_PIECE, EntityIndex.FLY_AWAY_PIECE, new FlyAwayWithEntityAbility(), removePiece: false),
        new(EntityIndex.BOMB_PIECE, EntityIndex.FLY_AWAY_PIECE, new FlyAwayWithEntityAbility(), removePiece: false),
        new(EntityIndex.CROSS_PIECE, EntityIndex.FLY_AWAY_PIECE, new FlyAwayWithEntityAbility(), removePiece: false),
        new(EntityIndex.FLY_AWAY_PIECE, EntityIndex.FLY_AWAY_PIECE, new FlyAwayByMergeAbility(flyCount: 3), removePiece: false),
        new(EntityIndex.LINE_PIECE, EntityIndex.LINE_PIECE,
            new RemoveCrossWithSpreadAbility(hitCenter: true, RemoveCrossWithSpreadAbility.DISPLAY_COMBINATION), removePiece: true),
        new(EntityIndex.LINE_PIECE, EntityIndex.BOMB_PIECE, new RemoveWideCrossWithSpreadAbility(), removePiece: true),
        new(EntityIndex.BOMB_PIECE, EntityIndex.BOMB_PIECE,
            new RemoveRhombusBombWithSpreadAbility(ColorIndex.RANDOM, 3, isRhombus: false, includeCenter: true), removePiece: true),
        new(EntityIndex.CROSS_PIECE, EntityIndex.LINE_PIECE,
            new RemoveLineAndDiagonalCrossAbility(ColorIndex.RANDOM, FlagLineDirection.ALL), removePiece: true),
        new(EntityIndex.CROSS_PIECE, EntityIndex.BOMB_PIECE, new RemoveWideDiagonalCrossAbility(ColorIndex.RANDOM), removePiece: true),
        new(EntityIndex.CROSS_PIECE, EntityIndex.CROSS_PIECE, new RemoveWideDiagonalCrossAbility(ColorIndex.RANDOM), removePiece: true),
    ];

    public IInteractionStrategy InteractionStrategy { get; init; } = new Match3InteractionStrategy();

    public IRandomColorCalculator RandomColorCalculator { get; init; } = new Match3RandomColorCalculator();

    /// <summary>
    /// Null unless a test sets it. ColumnColors is one such strategy; its colors depend only on the
    /// seed, the creator's tile and the number of earlier draws there.
    /// </summary>
    public ICreatorColorStrategy? CreatorColorStrategy { get; init; }

    public IFlyAwayPieceAttackStrategy? FlyAwayPieceAttackStrategy { get; init; }

    public IRainbowConvertStrategy? RainbowConvertStrategy { get; init; }

    public bool EnableEmptySwap { get; init; }

    public bool EnableMergeWithSwap { get; init; }

    public bool SuppressMultiHit { get; init; }

    /// <summary>
    /// Merging two fly-away pieces passes its own flyCount of 3 in the merge table.
    /// </summary>
    public int FlyCount => 1;

    public int ShowComboCount { get; init; } = 4;

    public int MinimumViewMatchEventCount => 3;

    /// <summary>
    /// Setting this in an object initializer replaces the constructor's whole list, including the
    /// state that holds the steps.
    /// </summary>
    public IReadOnlyList<GameState> States { get; init; }

    public IReadOnlyList<ILevelVerify> Verifiers => [];

    /// <summary>Returns a goal that no test reaches. A level without a goal would be won before it begins.</summary>
    public static Mission EndlessGoal() => new DestroyEntityMission(new NormalPiece(ColorIndex.ALL)) { Parameter = { Goal = 1_000_000 } };

    /// <summary>Returns all steps of the engine that can follow a move, in their usual order.</summary>
    public static AfterMatchStep[] AllSteps() =>
    [
        new CheckClimberStep(new ClimberTopRandomNormalStrategy(), new ClimberRisePassThroughStrategy()),
        new ConveyorStep(),
        new CheckTimeCountStep(),
        new CheckGrowStep(displayType: 0),
        new CheckSpecialPieceCreatorStep(),
        new CheckSwitchStep(),
        new CheckChangeColorStep(),
        new CheckChameleonStep(),
        new CheckCoverPanelStep(),
        new CheckFollowerStep(),
        new CameraMoveStep(),
        new CheckShuffleStep(),
        new CheckBoosterStep(),
    ];
}
