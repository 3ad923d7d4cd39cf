namespace Custom;

/// <summary>The ways between the map and the levels. Whoever leads the player there doesn't have to know their pages.</summary>
public static class Ways
{
    public const string Map = "LevelScene";
    public const string Play = "PlayScene";

    private const string MapPage = "LevelPage";
    private const string LevelInPlay = "PlayPage";

    /// <summary>The level that waits to be won; the last one when all are.</summary>
    public static int NextLevel => Math.Clamp(PlayerInfo.HighestClearedLevelIndex + 1, 1, ThemeInfo.Current.MaxLevel);

    public static bool IsOnMap => PageManager.CurrentPage?.GetName() == MapPage;

    /// <summary>The one way into a level, from the map as well as from another level.</summary>
    /// <param name="level">Its number.</param>
    /// <param name="readyBoosters">The level starts with these.</param>
    public static void ToLevel(int level, params IReadOnlyList<BoosterInfo> readyBoosters)
    {
        var param = new PlayPageParam(level, readyBoosters) { UseFixedDifficulty = Define.FixedDifficulty };
        if (LevelFiles.Read(level) is null) TellOfDamage();
        else if (PageManager.CurrentPage?.GetName() == LevelInPlay) Open();
        else
        {
            Landscape.Bring(Land.OfLevel(level).Landscape);
            SwitchSceneManager.Instance.SwitchScene("LevelToPlay", Play, Open, Tip.About(level));
        }

        void Open() => PageManager.ChangeImmediate(LevelInPlay, param);
    }

    /// <summary>The way back from a level.</summary>
    /// <param name="parameters">What has been won there; null when nothing was.</param>
    public static void ToMap(LevelPageParameters? parameters = null) => OpenMap(parameters);

    /// <summary>A level is missing or damaged: the player finds himself on the map, and is told why.</summary>
    public static void TellOfDamage()
    {
        if (IsOnMap) Notices.DamagedLevel.Queue().Forget();
        else OpenMap(Notices.DamagedLevel);
    }

    /// <summary>What the map shows has changed behind its back.</summary>
    public static void RedrawMap()
    {
        if (IsOnMap) PageManager.Change(MapPage);
    }

    private static void OpenMap(object? told) =>
        SwitchSceneManager.Instance.SwitchScene("PlayToLevel", Map, () => PageManager.ChangeImmediate(MapPage, told));
}
