namespace Dovudaz;

/// <summary>How the player makes a move.</summary>
public enum GameType
{
    /// <summary>By swapping two neighbors.</summary>
    Match3 = 0,

    /// <summary>By tapping a group of one color.</summary>
    SameMatch = 1,
    LinkedMatch = 2,
}

/// <summary>
/// Everything that a game defines for the engine. Sessions change only copies of these objects, except for the states. The order of each list
/// affects the game.
/// </summary>
public interface IGameInitializer
{
    GameType GameType => GameType.Match3;

    /// <summary>Name of the game in the line <c>game: …</c> of its level files. Null for the main game, whose levels have no such line.</summary>
    string? Name => null;

    /// <summary>Width of a tile in board units.</summary>
    float TileWidth { get; }

    float TileHeight { get; }

    // Everything that a level can contain

    IReadOnlyDictionary<EntityIndex, Entity> EntityTemplates { get; }
    IReadOnlyDictionary<MissionIndex, Mission> MissionTemplates { get; }
    List<GlobalSetting> GlobalSettings { get; }

    /// <summary>Number of goal slots in each level. Unused slots are null.</summary>
    int MissionCount { get; }

    /// <summary>Names of the colors, in the order of <see cref="ColorIndex.Value"/>.</summary>
    IReadOnlyList<string> ColorNames { get; }

    /// <summary>Number of stars that a level can award.</summary>
    int ScoreCount { get; }

    // Entities that creators, spreaders, panels, mystery pieces and bosses can create

    IReadOnlyList<CreatorDetail> CreatorEntities { get; }
    IReadOnlyList<CreatorDetail> SpreaderEntities { get; }
    IReadOnlyList<CreatorDetail> SpecialPieceEntities { get; }
    IReadOnlyList<CreatorDetail> MysteryEntities { get; }

    /// <summary>Null if the game has no bosses.</summary>
    IReadOnlyList<CreatorDetail>? BossAttackEntities { get; }

    // Rules of moves

    IReadOnlyList<MatchCondition> MatchConditions { get; }
    IReadOnlyList<MergeCondition> MergeConditions { get; }
    IInteractionStrategy InteractionStrategy { get; }
    IRandomColorCalculator RandomColorCalculator { get; }
    ICreatorColorStrategy? CreatorColorStrategy { get; }
    IFlyAwayPieceAttackStrategy? FlyAwayPieceAttackStrategy { get; }
    IRainbowConvertStrategy? RainbowConvertStrategy { get; }

    /// <summary>A piece may be swapped into an empty tile.</summary>
    bool EnableEmptySwap { get; }

    /// <summary>When a normal piece merges with a special one, the two are also swapped and can match other pieces.</summary>
    bool EnableMergeWithSwap { get; }

    /// <summary>Each ability changes a tile at most once a turn. Other abilities can still change it.</summary>
    bool SuppressMultiHit { get; }

    /// <summary>Number of targets that each fly-away piece attacks.</summary>
    int FlyCount { get; }

    /// <summary>Smallest combo (number of matches in a row) that is shown before the next turn.</summary>
    int ShowComboCount { get; }

    /// <summary>Minimum number of matched tiles, not counting the center, for which the view moves their pieces to the center.</summary>
    int MinimumViewMatchEventCount { get; }

    /// <summary>A session uses these objects themselves, not copies. Each session therefore needs its own initializer.</summary>
    IReadOnlyList<GameState> States { get; }

    /// <summary>Checks that a level must pass before it is packed.</summary>
    IReadOnlyList<ILevelVerify> Verifiers { get; }

    Tile CreateTile(IGameController controller, int x, int y) => new(controller, x, y);

    /// <summary>Copies a tile for another board.</summary>
    Tile CreateTile(IGameController controller, Tile tile) => new(controller, tile);

    /// <summary>Called for every tile when its session is destroyed.</summary>
    void DestroyTile(Tile tile)
    {
    }
}

/// <summary>An entity that creators, spreaders, panels, mystery pieces or bosses can create.</summary>
/// <param name="Priority">Creators try to make entities with lower values first, and never make those with a negative value.</param>
public sealed record CreatorDetail(string Name, Entity Entity, int Priority = 1, string? SpriteName = null);
