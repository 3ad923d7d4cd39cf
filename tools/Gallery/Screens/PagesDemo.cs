using Coppermere.Stage;
using Custom;
using VelModule.Lynxwood;

namespace Coppermere.Gallery.Screens;

/// <summary>Two pages, each with a button that leads to the other. One transition is a spotlight, the other fades through white.</summary>
internal static class PagesDemo
{
    public static void Show(World world)
    {
        var spotlight = new SpotlightTransition(0.8f);
        var white = new FadeTransition(0.6f) { FadeColor = Color.White };
        world.Scenes.Active.Root.Add(new Thing("Pages", new PageParent())
        {
            Page("Village", "bg_village", "Bakery", spotlight),
            Page("Bakery", "bg_play_village", "Village", white),
        });
        PageManager.ChangeImmediate("Village");
    }

    private static Thing Page(string name, string background, string next, IPageTransition transition) =>
        new(name, new Canvas(), new DemoPage())
        {
            new Thing("Background", Box.Fill(), new Image(background)),
            new TitleHolder(new(560, 202, 0, 440), 52, name),
            new TextButton(ButtonStyle.Green, $"To the {next}", new(340, 100, 0, -460), () => Change(next, transition)),
        };

    private static void Change(string page, IPageTransition transition)
    {
        PageManager.Transition = transition;
        PageManager.Change(page);
    }

    private sealed class DemoPage : PageHandler;
}
