using Coppermere.Player;

namespace Custom;

/// <summary>
/// Difficulty that players see for the open level. It is stored in a table next to the levels, which is written when the
/// level is saved. Without such a table, the level itself contains it.
/// </summary>
public sealed class DifficultyKeeper
{
    private readonly EditGameController _board;
    private LevelTables _tables;
    private int _level;

    internal DifficultyKeeper(EditGameController board, string folder) => (_board, _tables) = (board, new(folder));

    public Difficulty Value
    {
        get => UnsavedDifficulty ?? (_tables.HasDifficultyTable ? _tables.DifficultyOf(_level) : StoredInLevel);
        set
        {
            UnsavedDifficulty = _tables.HasDifficultyTable && value != _tables.DifficultyOf(_level) ? value : null;
            StoredInLevel = _tables.HasDifficultyTable ? Difficulty.NORMAL : value;
        }
    }

    /// <summary>Why the table of difficulties can't be read; null if it can.</summary>
    public string? Fault => _tables.Fault;

    /// <summary>Players get a tutorial in the level.</summary>
    public bool HasTutorial => _tables.HasTutorial(_level);

    /// <summary>Selected difficulty that isn't stored in the table yet. Null if the table is up to date.</summary>
    internal Difficulty? UnsavedDifficulty { get; private set; }

    private Difficulty StoredInLevel
    {
        get => Setting switch
        {
            { VeryHard: true } => Difficulty.VERY_HARD,
            { Hard: true } => Difficulty.HARD,
            _ => Difficulty.NORMAL,
        };
        set
        {
            if (Setting is { } setting) (setting.Hard, setting.VeryHard) = (value == Difficulty.HARD, value == Difficulty.VERY_HARD);
        }
    }

    private DifficultyParameter? Setting => _board.GetGlobalSetting<DifficultyGlobalSetting>(GlobalSettingIndex.DIFFICULTY)?.Parameter;

    /// <param name="level">Number of the opened level.</param>
    /// <param name="unsaved">Unsaved difficulty from the level's draft.</param>
    internal void Begin(int level, Difficulty? unsaved = null) => (_level, UnsavedDifficulty) = (level, unsaved);

    /// <summary>Called when the level will be saved in another folder. Keeps the difficulty.</summary>
    internal void MoveTo(string folder)
    {
        var difficulty = Value;
        _tables = new(folder);
        Value = difficulty;
    }

    /// <inheritdoc cref="LevelTables.Reload"/>
    internal bool Reload() => _tables.Reload();

    /// <inheritdoc cref="LevelTables.Write"/>
    internal void Save()
    {
        if (UnsavedDifficulty is { } difficulty) _tables.Write(_level, difficulty);
        UnsavedDifficulty = null;
    }
}
