using Dovudaz.BaseSerializer;
using Dovudaz.BinarySerializer;

namespace Custom;

/// <summary>Opens levels: to be played, or only to be looked at.</summary>
public static class LevelSession
{
    /// <summary>How many stars its score has earned.</summary>
    /// <param name="starScores">Each earns a star.</param>
    public static int CountStars(this CustomPlayGameController session, IReadOnlyList<int> starScores) => starScores.Count(score => session.Score >= score);

    /// <summary>Opens the level as it was drawn.</summary>
    /// <param name="level">Play changes nothing of it.</param>
    /// <param name="view">Shows it.</param>
    /// <param name="game">Whose level it is; null for this one's.</param>
    public static CustomPlayGameController Open(LevelData level, CustomPlayGameView view, CustomGameInitializer? game = null)
    {
        var session = new CustomPlayGameController(game ?? new(), view);
        view.Initialize(session);
        LevelConverter.Load(level, session);
        return session;
    }

    /// <summary>As hard as the player's last tries ask for. Null for a level that is damaged or missing.</summary>
    /// <param name="level">Its number.</param>
    /// <param name="view">Shows it in play.</param>
    /// <param name="fixedDifficulty">Testers may choose it.</param>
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

    // A newer one that is damaged leaves the level as it came with the game.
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
