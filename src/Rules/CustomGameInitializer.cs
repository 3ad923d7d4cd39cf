namespace Custom;

/// <summary>This game, as the engine asks for it. Each level in play needs one of its own: its states remember the level.</summary>
public sealed class CustomGameInitializer : IGameInitializer
{
    public CustomGameInitializer()
    {
        GlobalSettings = [new ScoreGlobalSetting(this), new NormalPieceGlobalSetting(this), new CameraGlobalSetting(this)];
        EntityTemplates = Templates.Make();
        MergeConditions = Merges.Make(FlyCount);
        States =
        [
            new CustomReadyGameState(), new Match3PlayGameState(), new AfterPlayGameState([new CheckShuffleStep()]),
            new FailGameState(), new SuccessGameState(), new ShowComboGameState(),
        ];
    }

    public float TileWidth => 76;

    public float TileHeight => 84;

    public IReadOnlyDictionary<EntityIndex, Entity> EntityTemplates { get; }

    public IReadOnlyDictionary<MissionIndex, Mission> MissionTemplates { get; } = new Dictionary<MissionIndex, Mission>();

    public List<GlobalSetting> GlobalSettings { get; }

    public int MissionCount => 4;

    public IReadOnlyList<string> ColorNames { get; } = ["Red", "Yellow", "Green", "Blue", "Purple", "Orange"];

    public int ScoreCount => 3;

    public IReadOnlyList<CreatorDetail> CreatorEntities { get; } = [];

    public IReadOnlyList<CreatorDetail> SpreaderEntities { get; } = [];

    public IReadOnlyList<CreatorDetail> SpecialPieceEntities { get; } = [];

    public IReadOnlyList<CreatorDetail> MysteryEntities { get; } = [];

    public IReadOnlyList<CreatorDetail>? BossAttackEntities => null;

    public IReadOnlyList<MatchCondition> MatchConditions => Shapes.All;

    public IReadOnlyList<MergeCondition> MergeConditions { get; }

    public IInteractionStrategy InteractionStrategy { get; } = new Match3InteractionStrategy();

    public IRandomColorCalculator RandomColorCalculator { get; } = new Match3RandomColorCalculator();

    public ICreatorColorStrategy? CreatorColorStrategy => null;

    public IFlyAwayPieceAttackStrategy FlyAwayPieceAttackStrategy { get; } = new DefaultFlyAwayPieceAttackStrategy();

    public IRainbowConvertStrategy RainbowConvertStrategy { get; } = new DefaultRainbowConvertStrategy();

    public bool EnableEmptySwap => false;

    public bool EnableMergeWithSwap => false;

    public bool SuppressMultiHit => false;

    public int FlyCount => 1;

    public int ShowComboCount => 4;

    public int MinimumViewMatchEventCount => 3;

    public IReadOnlyList<GameState> States { get; }

    public Tile CreateTile(IGameController controller, int x, int y) => new(controller, x, y);

    public Tile CreateTile(IGameController controller, Tile tile) => new(controller, tile);

    public void DestroyTile(Tile tile)
    {
    }
}
