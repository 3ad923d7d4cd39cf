namespace Custom;

/// <summary>Configures the engine for this game. Each running level needs its own instance, because the game states store data of the level.</summary>
public class CustomGameInitializer : IGameInitializer
{
    private static readonly CustomNormalPiece AnyFruit = new(ColorIndex.ALL);

    private readonly CheckBoosterStep _boosters = new();
    private readonly CheckWinStreakBoosterStep _winStreak = new();

    /// <param name="readyBoosters">Boosters that the player uses from the start of the level.</param>
    public CustomGameInitializer(IReadOnlyCollection<BoosterIndex>? readyBoosters = null)
    {
        FlyCount = readyBoosters?.Contains(BoosterIndex.DOUBLE_FLYER) == true ? 2 : 1;
        GlobalSettings = LevelSettings.Make(this);
        EntityTemplates = Kinds.Templates(this);
        MergeConditions = Merges.Make(FlyCount);
        States =
        [
            new CustomReadyGameState(), new Match3PlayGameState(), new AfterPlayGameState(MakeSteps()), new FailGameState(),
            new SuccessGameState(), new CustomBonusTimeGameState(), new ShowComboGameState(),
        ];
        foreach (var booster in readyBoosters ?? []) AddStartBooster(booster);
    }

    /// <inheritdoc cref="IGameInitializer.Name"/>
    public virtual string? Name => null;

    public float TileWidth => 76;

    public float TileHeight => 84;

    public IReadOnlyDictionary<EntityIndex, Entity> EntityTemplates { get; protected init; }

    public IReadOnlyDictionary<MissionIndex, Mission> MissionTemplates { get; } = new Mission[]
    {
        new CustomDestroyEntityMission(AnyFruit), new EliminateEntityMission(AnyFruit), new HitEntityMission(AnyFruit),
        new FillEntityMission(AnyFruit), new EliminateDurabilityEntityMission(AnyFruit), new MergeSpecialPieceMission(AnyFruit, AnyFruit),
    }.ToDictionary(mission => mission.Index);

    public List<GlobalSetting> GlobalSettings { get; }

    public int MissionCount => 4;

    public IReadOnlyList<string> ColorNames => CustomColorIndex.Names;

    public int ScoreCount => 3;

    public IReadOnlyList<CreatorDetail> CreatorEntities { get; } = SpawnLists.OfCreators();

    public IReadOnlyList<CreatorDetail> SpreaderEntities { get; } = SpawnLists.OfSpreaders();

    public IReadOnlyList<CreatorDetail> SpecialPieceEntities { get; } = SpawnLists.OfSpecialPieces();

    public IReadOnlyList<CreatorDetail> MysteryEntities { get; } = SpawnLists.OfMysteries();

    public IReadOnlyList<CreatorDetail>? BossAttackEntities { get; protected init; }

    public IReadOnlyList<MatchCondition> MatchConditions { get; protected init; } = Shapes.All;

    public IReadOnlyList<MergeCondition> MergeConditions { get; protected init; }

    public IInteractionStrategy InteractionStrategy { get; protected init; } = new Match3InteractionStrategy();

    public IRandomColorCalculator RandomColorCalculator { get; protected init; } = new Match3RandomColorCalculator();

    public ICreatorColorStrategy CreatorColorStrategy { get; } = new CascadingCreatorColorStrategy();

    public IFlyAwayPieceAttackStrategy FlyAwayPieceAttackStrategy { get; protected init; } = new DefaultFlyAwayPieceAttackStrategy();

    public IRainbowConvertStrategy RainbowConvertStrategy { get; } = new DefaultRainbowConvertStrategy();

    public bool EnableEmptySwap => false;

    public bool EnableMergeWithSwap => false;

    public bool SuppressMultiHit => false;

    public int FlyCount { get; }

    public int ShowComboCount => 4;

    public int MinimumViewMatchEventCount => 3;

    public IReadOnlyList<GameState> States { get; protected init; }

    public IReadOnlyList<ILevelVerify> Verifiers { get; protected init; } =
    [
        LevelChecks.DestroyEntityMissionVerify, LevelChecks.HitEntityMissionVerify, LevelChecks.FillEntityMissionVerify,
        LevelChecks.PortalVerify, LevelChecks.PermanentPieceSpreaderVerify, LevelChecks.PuzzleVerify, LevelChecks.CreatorVerify,
        LevelChecks.InvisibleTileVerify, LevelChecks.TimeBombPieceCreationVerify, LevelChecks.TimeBombCountVerify, LevelChecks.ColorVerify,
        LevelChecks.FallVerify, LevelChecks.FeedVerify, LevelChecks.MysteryPieceVerify, LevelChecks.MissionDifferenceVerify, LevelChecks.PathEntityVerify,
        LevelChecks.ScoreVerify, LevelChecks.CameraVerify, LevelChecks.CameraMissionVerify, LevelChecks.GoalNeedsVerify,
        LevelChecks.CookieVerify, LevelChecks.LanternVerify, new StartVerify(),
    ];

    /// <summary>Places the pieces of a booster at the end of the turn. In a new level, that is before the first move.</summary>
    public void AddStartBooster(BoosterIndex booster)
    {
        foreach (var piece in StartBoosters.PiecesOf(booster)) _boosters.AddBooster(StartBoosters.PrepareCopy(piece));
    }

    public void SetWinStreakReward(int winStreak) => _winStreak.SetWinStreakReward(winStreak);

    /// <summary>Creates another instance, for another level.</summary>
    public virtual CustomGameInitializer CreateNew() => new();

    /// <summary>Steps at the end of a turn.</summary>
    protected List<AfterMatchStep> Steps => States.OfType<AfterPlayGameState>().Single().Steps;

    private AfterMatchStep[] MakeSteps() =>
    [
        new CheckClimberStep(new ClimberTopRandomNormalStrategy(), new ClimberRisePassThroughStrategy()),
        new ConveyorStep(),
        new CheckTimeCountStep(),
        new CustomCheckGrowStep(),
        new CheckSpecialPieceCreatorStep(),
        new CheckSwitchStep(),
        new CheckChangeColorStep(),
        new CheckChameleonStep(),
        new CheckCoverPanelStep(),
        new CustomCheckFollowerStep(),
        new CameraMoveStep(),
        new CustomCheckFollowerStep(),
        new CheckShuffleStep(),
        _boosters,
        _winStreak,
    ];
}
