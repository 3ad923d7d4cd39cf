namespace Custom;

/// <summary>Opens the map and the levels. Callers don't need to know the pages.</summary>
public static class Navigation
{
    public const string Map = "LevelScene";
    public const string Play = "PlayScene";

    private const string MapPageName = "LevelPage";
    private const string PlayPageName = "PlayPage";

    /// <summary>First level that isn't won yet, or the last one if all are.</summary>
    public static int NextLevel => Math.Clamp(PlayerInfo.HighestClearedLevelIndex + 1, 1, ThemeInfo.Current.MaxLevel);

    public static bool IsOnMap => PageManager.CurrentPage?.GetName() == MapPageName;

    /// <summary>Opens a level, from the map or from another level.</summary>
    /// <param name="readyBoosters">Boosters to start with.</param>
    public static void OpenLevel(int level, params IReadOnlyList<BoosterInfo> readyBoosters)
    {
        var param = new PlayPageParam(level, readyBoosters) { UseFixedDifficulty = Define.FixedDifficulty };
        if (LevelFiles.Read(level) is null) ShowDamagedLevelNotice();
        else if (PageManager.CurrentPage?.GetName() == PlayPageName) Open();
        else
        {
            Landscape.Preload(Land.OfLevel(level).Landscape);
            SwitchSceneManager.Instance.SwitchScene("LevelToPlay", Play, Open, Tip.ForLevel(level));
        }

        void Open() => PageManager.ChangeImmediate(PlayPageName, param);
    }

    /// <summary>Returns from a level to the map.</summary>
    /// <param name="parameters">Result of a won level; null if it wasn't won.</param>
    public static void ReturnToMap(LevelPageParameters? parameters = null) => OpenMap(parameters);

    /// <summary>Tells the player on the map that a level is missing or damaged.</summary>
    public static void ShowDamagedLevelNotice()
    {
        if (IsOnMap) Notices.DamagedLevel.Queue().Forget();
        else OpenMap(Notices.DamagedLevel);
    }

    /// <summary>Updates the map after its data has changed. Does nothing if the map isn't open.</summary>
    public static void RedrawMap()
    {
        if (IsOnMap) PageManager.Change(MapPageName);
    }

    private static void OpenMap(object? parameters) =>
        SwitchSceneManager.Instance.SwitchScene("PlayToLevel", Map, () => PageManager.ChangeImmediate(MapPageName, parameters));
}
