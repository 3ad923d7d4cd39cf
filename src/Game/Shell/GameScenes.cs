using VelModule.Lynxwood;

namespace Custom;

/// <summary>The game's scenes: its start, the map, and a level in play. What outlives them stands in the lasting one.</summary>
public static class GameScenes
{
    public const string Splash = "Splash";
    public const string Loading = "Loading";
    public const string Map = "LevelScene";
    public const string Play = "PlayScene";

    public static void Plan(World world)
    {
        world.Scenes.Plan(Splash, scene => scene.Root.Add(new SplashHandler()));
        world.Scenes.Plan(Loading, scene => scene.Root.Add(new Thing("FirstPage", new FirstPage())));
        world.Scenes.Plan(Map, scene =>
        {
            scene.Root.Add(new Thing("Pages", new PageParent()) { LevelPage.Build() });
            BringLands();
        });
        world.Scenes.Plan(Play, scene => scene.Root.Add(new Thing("Pages", new PageParent()) { PlayPage.Build() }));
    }

    /// <summary>Those that the map shows first are there when it opens.</summary>
    private static void BringLands()
    {
        const int seen = 5; // levels
        foreach (var level in (int[])[LevelPage.LastUnlockedLevelIndex, LevelPage.LastUnlockedLevelIndex + seen])
            if (ThemeInfo.Current.GetDrawInfoFromLevelIndex(level) is { } episode) Land.Of(episode.EpisodeType).Bring();
    }
}
