using Coppermere.Player;

namespace Custom;

/// <summary>
/// How hard players are told that the level on the desk is. That stands in a table beside the levels, which gets it when the level is
/// saved; where there is none, in the level itself.
/// </summary>
public sealed class DifficultyKeeper
{
    private readonly EditGameController _board;
    private LevelTables _tables;
    private int _level;

    internal DifficultyKeeper(EditGameController board, string folder) => (_board, _tables) = (board, new(folder));

    public Difficulty Value
    {
        get => Ticked ?? (_tables.TellDifficulty ? _tables.DifficultyOf(_level) : OfBoard);
        set
        {
            Ticked = _tables.TellDifficulty && value != _tables.DifficultyOf(_level) ? value : null;
            OfBoard = _tables.TellDifficulty ? Difficulty.NORMAL : value;
        }
    }

    /// <summary>Why the table can neither be read nor written; null if it can.</summary>
    public string? Fault => _tables.Fault;

    /// <summary>Players are shown something in the level.</summary>
    public bool HasLesson => _tables.HasLesson(_level);

    /// <summary>What the table doesn't say yet; null if it says all.</summary>
    internal Difficulty? Ticked { get; private set; }

    private Difficulty OfBoard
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

    /// <param name="level">The number of the level that is opened.</param>
    /// <param name="ticked">What its draft says.</param>
    internal void Begin(int level, Difficulty? ticked = null) => (_level, Ticked) = (level, ticked);

    /// <summary>The level goes to another folder as it is now.</summary>
    internal void MoveTo(string folder)
    {
        var difficulty = Value;
        _tables = new(folder);
        Value = difficulty;
    }

    /// <inheritdoc cref="LevelTables.Follow"/>
    internal bool Follow() => _tables.Follow();

    /// <inheritdoc cref="LevelTables.Write"/>
    internal void Save()
    {
        if (Ticked is { } difficulty) _tables.Write(_level, difficulty);
        Ticked = null;
    }
}
