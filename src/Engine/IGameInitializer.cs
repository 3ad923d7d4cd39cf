namespace Dovudaz;

/// <summary>What a move is.</summary>
public enum GameType
{
    /// <summary>Two neighbors change places.</summary>
    Match3 = 0,

    /// <summary>A group of one color is touched.</summary>
    SameMatch = 1,
    LinkedMatch = 2,
}

/// <summary>
/// Everything that a game supplies to the engine. The engine only reads it; a session clones what it changes, all but the
/// states. The order of every list is behavior.
/// </summary>
public interface IGameInitializer
{
    GameType GameType => GameType.Match3;

    /// <summary>Levels that are written for it say this name; null for the game whose levels say nothing.</summary>
    string? Name => null;

    /// <summary>The size of a tile in board units.</summary>
    float TileWidth { get; }

    float TileHeight { get; }

    // The pieces of a level

    IReadOnlyDictionary<EntityIndex, Entity> EntityTemplates { get; }
    IReadOnlyDictionary<MissionIndex, Mission> MissionTemplates { get; }
    List<GlobalSetting> GlobalSettings { get; }

    /// <summary>The goals that every level has room for.</summary>
    int MissionCount { get; }

    /// <summary>Color i has name i.</summary>
    IReadOnlyList<string> ColorNames { get; }

    /// <summary>How many stars there are.</summary>
    int ScoreCount { get; }

    // What creators, panels, spreaders, mystery pieces and bosses can make

    IReadOnlyList<CreatorDetail> CreatorEntities { get; }
    IReadOnlyList<CreatorDetail> SpreaderEntities { get; }
    IReadOnlyList<CreatorDetail> SpecialPieceEntities { get; }
    IReadOnlyList<CreatorDetail> MysteryEntities { get; }
    IReadOnlyList<CreatorDetail>? BossAttackEntities { get; }

    // The rules of a move

    IReadOnlyList<MatchCondition> MatchConditions { get; }
    IReadOnlyList<MergeCondition> MergeConditions { get; }
    IInteractionStrategy InteractionStrategy { get; }
    IRandomColorCalculator RandomColorCalculator { get; }
    ICreatorColorStrategy? CreatorColorStrategy { get; }
    IFlyAwayPieceAttackStrategy? FlyAwayPieceAttackStrategy { get; }
    IRainbowConvertStrategy? RainbowConvertStrategy { get; }

    /// <summary>A piece may be swapped into an empty tile.</summary>
    bool EnableEmptySwap { get; }

    /// <summary>A normal piece that merges with a special one is swapped and may match as well.</summary>
    bool EnableMergeWithSwap { get; }

    /// <summary>An ability changes a tile at most once a turn.</summary>
    bool SuppressMultiHit { get; }

    /// <summary>How many targets one fly-away piece attacks.</summary>
    int FlyCount { get; }

    /// <summary>From this combo on, the combo is shown before the next turn.</summary>
    int ShowComboCount { get; }

    /// <summary>The smallest match whose gathering the view shows.</summary>
    int MinimumViewMatchEventCount { get; }

    /// <summary>A session plays with these very objects, so that each needs a game of its own.</summary>
    IReadOnlyList<GameState> States { get; }

    /// <summary>What is checked before a level is accepted.</summary>
    IReadOnlyList<ILevelVerify> Verifiers { get; }

    Tile CreateTile(IGameController controller, int x, int y) => new(controller, x, y);

    /// <summary>A copy of a tile for another board.</summary>
    Tile CreateTile(IGameController controller, Tile tile) => new(controller, tile);

    void DestroyTile(Tile tile)
    {
    }
}

/// <summary>Something that a creator, a panel or a spreader can make.</summary>
/// <param name="Priority">Lower ones are tried first; without a positive one it is not offered.</param>
public sealed record CreatorDetail(string Name, Entity Entity, int Priority = 1, string? SpriteName = null);
