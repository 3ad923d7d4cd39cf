using VovUzorudid.Diagnostics;

namespace Data;

/// <summary>Look of a level's button on the map. It depends on the level's goal.</summary>
public enum LEVEL_TYPE { RED, YELLOW, GREEN, BLUE, PURPLE, ORANGE, PENGUIN, PURPLE2, YETI, CAKE, CHAMELEON }

public sealed class Level() : ContextHolder<Level.Record>(nameof(Level))
{
    // The first of these goals that a level has determines its type.
    private static readonly (string Goal, LEVEL_TYPE Type)[] Types =
    [
        ("isClearUnderLayerGame", LEVEL_TYPE.BLUE), ("isClearIncreaserGame", LEVEL_TYPE.RED), ("isCollectSinkerGame", LEVEL_TYPE.PURPLE),
        ("isClearNormalBlockGame", LEVEL_TYPE.ORANGE), ("isCollectBoosterGame", LEVEL_TYPE.PURPLE2), ("isClearClimberGame", LEVEL_TYPE.PENGUIN),
        ("iscaveBossGame", LEVEL_TYPE.YETI), ("isMaxMovesGame", LEVEL_TYPE.GREEN), ("isTimerGame", LEVEL_TYPE.YELLOW),
        ("isClearBlockerGame", LEVEL_TYPE.RED), ("isClearBigBlokcerGame", LEVEL_TYPE.CAKE), ("isClearChameleonGame", LEVEL_TYPE.CHAMELEON),
    ];

    public Theme? Theme { get; private set; }

    /// <summary>Position in the theme, from 0.</summary>
    public int Index { get; set; }

    public bool Opened => Theme?.IsOpendLevel(this) == true;

    public Level? Next => Theme?.Levels.ElementAtOrDefault(Index + 1);

    /// <summary>Position across all themes, from 1.</summary>
    public int GlobalIndex => Index + (Theme?.BaseIndex ?? 0) + 1;

    /// <summary>Number that players see. The last level of an episode isn't counted and shows the number of the level before it.</summary>
    public int ViewIndex
    {
        get
        {
            if (Theme is null) return GlobalIndex;
            var levels = 0;
            var lastLevels = Theme.Episodes.TakeWhile(episode => Index + 1 >= (levels += episode.Count)).Count();
            return GlobalIndex - Theme.BaseBossIndex - lastLevels;
        }
    }

    /// <summary>Number of times that the player has lost since the last win.</summary>
    public int StraightFailCount
    {
        get => Context.StraightFailCount;
        set
        {
            Context.StraightFailCount = value;
            SaveContext();
        }
    }

    public int NearlyWonCount
    {
        get => Context.NearlyWonCount;
        set
        {
            Context.NearlyWonCount = value;
            SaveContext();
        }
    }

    public LEVEL_TYPE Type
    {
        get
        {
            foreach (var (goal, type) in Types)
                if (Get<bool>(goal)) return type;
            Debugger.Error($"Level {GetKey()} - WinningCondition Setting Is Wrong !!!");
            return LEVEL_TYPE.RED;
        }
    }

    // The following properties count entities that are on the board when the level starts. Large ones count several times.
    public int BacklayersCount => GetAll<int>("backlayers").Sum(layers => Math.Max(0, layers + 1));

    public int IncreaserCount => Panels(7);

    public int SnowmanCount => Panels(7);

    public int SnowCount => Panels(6);

    public int CageCount => Panels(9);

    public int ColorMatchblockerCount => Panels(26);

    public int PayDirtCount => Panels(38);

    public int GoldCount => Panels(38);

    public int CakeCount => 8 * Panels(18, 22);

    public int FruitsPizzaCount => 2 * Panels(22, 23, 24, 25);

    public int DefaultBlockerCount => Pieces(15);

    public int MoveBombCount => Pieces(14);

    public int BlueberryPuddingCount => Pieces(17);

    public int RaspberryMacaroon => Pieces(18);

    public int RandomChangerCount => Pieces(20);

    public int ChameleonCount => Pieces(21);

    public void Initialize(int index, Theme theme) => (Index, Theme) = (index, theme);

    private int Panels(params int[] kinds) => GetAll<int>("panels").Count(kinds.Contains);

    private int Pieces(int kind) => GetAll<int>("pieces").Count(piece => piece == kind);

    /// <inheritdoc cref="Theme.Record"/>
    public sealed class Record
    {
        /// <summary>Number of stars.</summary>
        public int Grade { get; set; }

        public int Score { get; set; }
        public bool Cleared { get; set; }
        public int StraightFailCount { get; set; }
        public int NearlyWonCount { get; set; }
        public bool GainedReward { get; set; }
        public bool GainedGoldSeedReward { get; set; }
    }
}
