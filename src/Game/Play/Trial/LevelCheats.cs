using VelModule.HotKeyView;

namespace Custom;

/// <summary>What testers can do with the level in play: by keys, and by a click on one of its stars.</summary>
/// <param name="inPlay">The level; null between two.</param>
/// <param name="number">The number of the level.</param>
public sealed class LevelCheats(Func<CustomPlayGameController?> inPlay, Func<int> number)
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
        if (inPlay() is not { } session || session.IsMissionCompleted() || session.GetCurrentStateIndex() == GameStateIndex.FAIL) return;
        PopupManager.CloseAll();
        session.PushState(GameStateIndex.FAIL);
    }

    public void FailCurrentLevel() => FailLevel();

    /// <summary>Wins the level with all stars.</summary>
    public void ClearLevel()
    {
        if (inPlay() is { } session) Win(session, session.GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE)?.GetScore(LevelResult.MostStars) ?? 0);
    }

    public void GoToNextLevel()
    {
        if (number() < ThemeInfo.Current.MaxLevel) ShowLevel(number() + 1);
    }

    public void GoToPrevLevel()
    {
        if (number() > 1) ShowLevel(number() - 1);
    }

    /// <summary>Who only leafs through the levels loses nothing with the one that he leaves.</summary>
    public static void ShowLevel(int levelIndex)
    {
        LevelJournal.Current.TakeBack();
        PageManager.ChangeImmediate(nameof(PlayPage), new PlayPageParam(levelIndex) { IsScreenShot = true, UseFixedDifficulty = Define.FixedDifficulty });
    }

    /// <summary>Wins the level with that many stars, and without bonus time.</summary>
    /// <param name="scores">The scores that light the stars.</param>
    /// <param name="star">From 1.</param>
    public void OnPointerDownStar(IReadOnlyList<int> scores, int star)
    {
        if (!Define.IsTesting || inPlay() is not { } session || session.GetCurrentStateIndex() != GameStateIndex.READY) return;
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
