using Dovudaz.BaseSerializer;
using Dovudaz.BinarySerializer;

namespace Custom;

/// <summary>Opens levels, for play or only to read them.</summary>
public static class LevelSession
{
    /// <summary>Counts the stars earned by the score.</summary>
    /// <param name="starScores">Scores that earn the stars.</param>
    public static int CountStars(this CustomPlayGameController session, IReadOnlyList<int> starScores) => starScores.Count(score => session.Score >= score);

    /// <summary>Opens a level without changing its difficulty.</summary>
    /// <param name="level">Not modified by play.</param>
    /// <param name="game">Rules of the game that the level belongs to; null for this game.</param>
    public static CustomPlayGameController Open(LevelData level, CustomPlayGameView view, CustomGameInitializer? game = null)
    {
        var session = new CustomPlayGameController(game ?? new(), view);
        view.Initialize(session);
        LevelConverter.Load(level, session);
        return session;
    }

    /// <summary>Opens a level with the difficulty adapted to the player's last attempts. Returns null if the level is missing or damaged.</summary>
    /// <param name="view">Shows the board; null if the level is only read.</param>
    /// <param name="fixedDifficulty">Difficulty from 1 to 3, for testers only; 0 for the adapted one.</param>
    public static CustomPlayGameController? Open(int level, CustomPlayGameView? view = null, int fixedDifficulty = 0)
    {
        var session = new CustomPlayGameController(new CustomGameInitializer(), view);
        if (view is not null) view.Level = level;
        view?.Initialize(session);
        if (Define.IsTesting && fixedDifficulty is >= 1 and <= 3) session.CurrentDynamicDifficulty = new(fixedDifficulty);
        else session.CalculateDynamicDifficulty(FailCount.Get(level), WinStreakManager.GetWinStreak());
        if (!LevelFiles.ReadAll(level).Any(file => TryLoad(session, level, file))) return null;
        session.SetAllowedMove(session.GetAllowedMove() + Gift.ExtraMoves);
        return session;
    }

    public static bool CanOpen(int level)
    {
        using var session = Open(level);
        return session is not null;
    }

    // Returns false if the file is damaged. The caller then tries an older version of the level.
    private static bool TryLoad(CustomPlayGameController session, int level, byte[] file)
    {
        try
        {
            BinarySerializationManager.Load(session, file);
            return true;
        }
        catch (InvalidDataException error)
        {
            Debugger.Error($"Level {level} can't be opened: {error.Message}");
            return false;
        }
    }
}
