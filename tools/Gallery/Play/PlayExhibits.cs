using Coppermere.Gallery.Screens;
using Coppermere.Stage;
using Custom;
using VelModule.Lynxwood;

namespace Coppermere.Gallery.Play;

/// <summary>The page on which levels are played, and the popups on the way from one to the next.</summary>
internal static class PlayExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        Level("level", "a level of the game, to be played", 9),
        Level("hard", "the theme of hard levels", 10),
        Level("very-hard", "the theme of very hard levels", 20),
        Popup("complete", "the player is praised", LevelCompletePopup.Name, LevelCompletePopup.Build, null),
        Popup("won", "the score counts up, and star after star lights", ResultPopup.Name, ResultPopup.Build, new LevelResult(24, IsWon: true, 21_130, Stars: 3)),
        Popup("lost", "only another try is left", ResultPopup.Name, ResultPopup.Build, new LevelResult(24, IsWon: false, 8_400, Stars: 1)),
        Popup("out-of-moves", "the level may go on", MessagePopup.Name, MessagePopup.Build, Message.OutOfMoves),
        Popup("quit", "the player is asked", MessagePopup.Name, MessagePopup.Build, Message.Quit),
    ];

    private static Exhibit Level(string name, string what, int level) => new($"play/{name}", what, world =>
    {
        EffectBook.Register(world);
        world.Scenes.Active.Root.Add(new Thing("Pages", new PageParent()) { PlayPage.Build() });
        PageManager.ChangeImmediate("PlayPage", new PlayPageParam(level));
    });

    private static Exhibit Popup(string name, string what, string popup, Func<Thing> build, object? param) => new($"play/{name}", what, world =>
    {
        EffectBook.Register(world);
        world.Templates.Add(popup, build);
        world.Scenes.Active.Root.Add(new Thing("Screen", new Canvas { SortingLayer = "Background" })
        {
            new Thing("Background", Box.Fill(), new Image("bg_play_village")),
            Parts.Button("Open", () => PopupManager.Show(popup, param), y: -560),
        });
        PopupManager.Show(popup, param);
    }, Seconds: 2.5f);
}
