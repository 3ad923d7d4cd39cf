using Coppermere.OldToolkit;
using Coppermere.Stage;
using Custom;
using Scene = Coppermere.OldToolkit.Scene;

namespace Coppermere.Gallery.Old;

/// <summary>Two scenes and a popup, shown by the scene director of the old toolkit.</summary>
internal static class ScenesDemo
{
    private static readonly string[] Transitions = ["Fade", "Delay", "Spotlight", "StarSpotlight", "HexagonSpotlight", "Custom", "Interstitial"];

    public static IEnumerable<Exhibit> All =>
    [
        .. Transitions.Select(name => new Exhibit(
            $"old/scenes/{name}", "a transition between two scenes", world => ShowChange(world, name), Seconds: 1.35f)),
        new("old/popup", "a popup that swings in, and a wobbling character", ShowPopup, Seconds: 2),
    ];

    /// <summary>Changes from the first scene to the second one after a second.</summary>
    private static void ShowChange(World world, string transition)
    {
        Open(world);
        if (transition == "Interstitial") Scene.Ads = new DemoAds();
        else Scene.TransitionName = transition;
        TaskManager.DoSecondsAfter(() => Scene.ChangeTo("Hill"), 1);
    }

    private static void ShowPopup(World world)
    {
        Open(world);
        TaskManager.DoSecondsAfter(() => Scene.ShowPopup("Cake"), 1);
    }

    private static void Open(World world)
    {
        world.Templates.Add("transition/spotImg", () => new("Strawberry", new SpotMask(world.Pictures["block_r"])));
        world.Scenes.Active.Root.Add(new Thing("Stage")
        {
            new Thing("GameScene") { MakeScene("Village", "To the hill", "Hill"), MakeScene("Hill", "To the village", "Village") },
            new Thing("PopupWnd") { MakePopup() },
            new Thing("UIOverlay"),
        });
        Scene.ChangeTo("Village");
    }

    private static Thing MakeScene(string name, string label, string next) => DemoScreen.Make(
        name,
        new Canvas(),
        new Thing("Land", new Image($"bg_play_{name.ToLowerInvariant()}_wide")),
        new TitleHolder(new(560, 202, 0, 440), 52, name).Thing,
        new TextButton(ButtonStyle.Green, label, new(380, 100, 0, -360), () => Scene.ChangeTo(next)).Thing,
        new TextButton(ButtonStyle.Blue, "Ask", new(380, 100, 0, -480), () => Scene.ShowPopup("Cake")).Thing);

    private static Thing MakePopup()
    {
        var baker = new Thing("Baker", new Box(250, 300, 0, 270), new Image("mascot_wave") { Shape = ImageShape.Fitted },
            new PuddingAnimation { TargetScale = new(1.04f, 0.94f) });
        baker.Box!.Pivot = new(0.5f, 0); // the feet stay on the ground while the character wobbles
        var panel = new Panel(
            new(600, 460, 0, -60),
            new("Question", new Box(460, 90, 0, 40), new Label("Shall we bake a cake?", 40, GameText.OnCream)),
            new TextButton(ButtonStyle.Green, "Yes", new(340, 100, 0, -110), () => Scene.ClosePopup("Cake")).Thing)
        { Title = "Cake" };
        var content = new Thing("Content", new Box(600, 900)) { baker, panel.Thing };
        var dark = new Thing("Dark", Box.Everywhere(), Image.Of(Color.Black.WithAlpha(0.5f)));
        var popup = DemoScreen.Make("Cake", new Canvas(), dark, content);
        popup.Add(new PopupAnimation(content) { BG = dark, ShowDirection = PopupAnimation.DIRECTION.DOWN, CloseDirection = PopupAnimation.DIRECTION.UP });
        return popup;
    }

    /// <summary>Shows one of the game's videos as an ad before the second scene opens.</summary>
    private sealed class DemoAds : IAds
    {
        public bool IsPayer => false;

        public bool IsPossibleToShowInterstitial(string screen, bool isEntering) => screen == "Hill" && isEntering;

        public void ShowInterstitial(string screen, bool isEntering, Action closed) => Play(closed).Forget();

        private static async Task Play(Action closed)
        {
            var video = new VideoScreen(Video.Letter);
            World.Current.Scenes.Persistent.Root.Add(video);
            await video.Ended;
            closed();
        }
    }
}
