using Coppermere.Player;
using Coppermere.Stage;
using Custom;

namespace Coppermere.Gallery.Shell;

/// <summary>The splash screen, and the loading screen with its tips.</summary>
internal static class ShellExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        new("shell/splash", "the start of the game", ShowSplash, Seconds: 3.2f),
        .. new[] { Season.Holiday, Season.NewYear }.Select(season => Exhibit.OnCanvas($"shell/splash/{season.Look}", "the splash screen in a season", canvas =>
        {
            EventDays.Open(season);
            canvas.Add(new SplashPicture());
        })),
        new("shell/loading", "the loading screen before a level", ShowLoading),
        Exhibit.OnCanvas("shell/tips", "all tips of the loading screen", ShowTips),
    ];

    private static void ShowSplash(World world)
    {
        GameScenes.Register(world);
        world.Scenes.OpenAtOnce(GameScenes.Splash);
    }

    private static void ShowLoading(World world)
    {
        var page = new LoadingPage();
        world.Scenes.Active.Root.Add(page);
        page.Show(Tip.All[0]);
        page.OnChangeSceneUpdate(0.4f);
    }

    private static void ShowTips(Thing canvas)
    {
        const float zoom = 0.19f;
        const int columns = 6;
        for (var i = 0; i < Tip.All.Count; i++)
        {
            var card = new TipCard(0, 0);
            card.Thing.Position = new(-300 + i % columns * 120, 560 - i / columns * 118);
            card.Thing.Scale = new(zoom);
            card.Show(Tip.All[i]);
            canvas.Add(card);
        }
    }
}
