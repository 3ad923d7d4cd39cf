using Coppermere.Stage;
using Custom;

namespace Coppermere.Gallery.Shell;

/// <summary>What is seen around the map and the levels.</summary>
internal static class ShellExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        new("shell/splash", "the game starts", ShowSplash, Seconds: 3.2f),
        .. Tip.All.Select((tip, index) => new Exhibit($"shell/loading/{index + 1}", tip.Words.Replace('\n', ' '), world => ShowLoading(world, tip))),
    ];

    private static void ShowSplash(World world)
    {
        GameScenes.Plan(world);
        world.Scenes.Load(GameScenes.Splash).MayOpen = true;
    }

    private static void ShowLoading(World world, Tip tip)
    {
        var page = new LoadingPage();
        world.Scenes.Active.Root.Add(page);
        page.Show(tip);
        page.OnChangeSceneUpdate(0.4f);
    }
}
