using VelModule.Lynxwood;

namespace Custom;

/// <summary>The map: one comes here after every level.</summary>
public sealed class LevelPage : PageHandler
{
    private readonly TextButton _play = new(ButtonStyle.Green, "", new Box(340, 110), () => GoToLevel(LastUnlockedLevelIndex));

    private LevelPage() { }

    /// <summary>The level that waits to be won.</summary>
    public static int LastUnlockedLevelIndex => PlayerInfo.HighestClearedLevelIndex + 1;

    /// <summary>Makes the page, with all that is on it.</summary>
    public static Thing Build()
    {
        var page = new LevelPage();
        return new("LevelPage", page) { new Thing("Interface", new Canvas()) { page._play.Thing } };
    }

    /// <summary>The one road into a level, from the map as well as from another level.</summary>
    public static void GoToLevel(int level)
    {
        if (PageManager.CurrentPage is PlayPage) Open();
        else SwitchSceneManager.Instance.SwitchScene("LevelToPlay", GameScenes.Play, Open);

        void Open() => PageManager.ChangeImmediate("PlayPage", new PlayPageParam(level));
    }

    /// <summary>The way back from a level.</summary>
    /// <param name="parameters">What has been won there; null when nothing was.</param>
    public static void ComeBack(LevelPageParameters? parameters = null) =>
        SwitchSceneManager.Instance.SwitchScene("PlayToLevel", GameScenes.Map, () => PageManager.ChangeImmediate("LevelPage", parameters));

    protected override void OnWillEnter(object? param) => _play.Text = $"Level {LastUnlockedLevelIndex}";
}
