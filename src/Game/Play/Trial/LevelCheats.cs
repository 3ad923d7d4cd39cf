using VelModule.HotKeyView;

namespace Custom;

/// <summary>Cheats for testers: hot keys, and clicks on the stars of the score bar.</summary>
/// <param name="getSession">Returns the session of the current level, or null.</param>
/// <param name="getLevel">Returns the number of the current level.</param>
public sealed class LevelCheats(Func<CustomPlayGameController?> getSession, Func<int> getLevel)
{
    public IEnumerable<HotKeyBinding> HotKeys =>
    [
        new("Fail", FailLevel, Key.L, Key.LeftControl),
        new("Clear", ClearLevel, Key.W, Key.LeftControl),
        new("NextLevel", GoToNextLevel, Key.Right, Key.LeftControl),
        new("PrevLevel", GoToPrevLevel, Key.Left, Key.LeftControl),
    ];

    public void FailLevel()
    {
        if (getSession() is not { } session || session.IsMissionCompleted() || session.GetCurrentStateIndex() == GameStateIndex.FAIL) return;
        PopupManager.CloseAll();
        session.PushState(GameStateIndex.FAIL);
    }

    public void FailCurrentLevel() => FailLevel();

    /// <summary>Wins the level with all stars.</summary>
    public void ClearLevel()
    {
        if (getSession() is { } session)
            Win(session, session.GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE)?.GetScore(LevelResult.MaxStars) ?? 0);
    }

    public void GoToNextLevel()
    {
        if (getLevel() < ThemeInfo.Current.MaxLevel) ShowLevel(getLevel() + 1);
    }

    public void GoToPrevLevel()
    {
        if (getLevel() > 1) ShowLevel(getLevel() - 1);
    }

    /// <summary>Opens a level. Leaving the current one costs the tester nothing.</summary>
    public static void ShowLevel(int levelIndex)
    {
        PopupManager.CloseAll(); // for example the offer of more moves, which belongs to the current level
        LevelJournal.Current.CancelLevel();
        PageManager.ChangeImmediate(nameof(PlayPage), new PlayPageParam(levelIndex) { IsScreenShot = true, UseFixedDifficulty = Define.FixedDifficulty });
    }

    /// <summary>Wins the level with the clicked number of stars, and without bonus time.</summary>
    /// <param name="scores">Scores that earn the stars.</param>
    /// <param name="star">Number of the star, from 1.</param>
    public void OnPointerDownStar(IReadOnlyList<int> scores, int star)
    {
        if (!Define.IsTesting || getSession() is not { } session || session.GetCurrentStateIndex() != GameStateIndex.READY) return;
        session.SetAllowedMove(0);
        Win(session, scores[star - 1]);
    }

    private static void Win(CustomPlayGameController session, int score)
    {
        if (session.GetCurrentStateIndex() != GameStateIndex.READY) return;
        PopupManager.CloseAll();
        session.AddScore(score - session.Score);
        session.PushState(GameStateIndex.SUCCESS, false);
    }
}
