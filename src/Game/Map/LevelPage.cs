using VelModule.Lynxwood;

namespace Custom;

/// <summary>The map: one comes here after every level.</summary>
public sealed class LevelPage : PageHandler
{
    private readonly LevelEpisodeView _episodeView = new(GoToLevel);
    private readonly TextButton _play = new(ButtonStyle.Green, "", Box.Bottom(240, 120, y: 48), () => GoToLevel(LastUnlockedLevelIndex));

    private readonly Navigator _navigator;

    private LevelPage() => _navigator = new(Box.BottomRight(96, 96, 20, 223), () => _episodeView.MoveContentToLevel(LastUnlockedLevelIndex));

    /// <summary>The level that waits to be won; the last one when all are.</summary>
    public static int LastUnlockedLevelIndex => Math.Clamp(PlayerInfo.HighestClearedLevelIndex + 1, 1, ThemeInfo.Current.MaxLevel);

    /// <summary>Makes the page, with all that is on it.</summary>
    public static Thing Build()
    {
        var page = new LevelPage();
        return new("LevelPage", page)
        {
            new Thing("Land", new Canvas { SortingLayer = "Background" }) { page._episodeView },
            new Thing("Interface", new Canvas())
            {
                page._navigator.Thing,
                new Thing("Bar", Box.Bottom(748, 190, y: -62), new Image("panel")),
                page._play.Thing,
            },
        };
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

    protected override void OnWillEnter(object? param)
    {
        _play.Text = $"Play\n<size=30>Level {LastUnlockedLevelIndex}</size>";
        _episodeView.SetupCurrentLevelImmediately(LastUnlockedLevelIndex);
    }

    protected override void OnUpdate() => _navigator.Point(_episodeView.WayToNextLevel);
}
