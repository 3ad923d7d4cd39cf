using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Popups;

public sealed class PopupStormTests
{
    private const int Frames = 10_000;

    /// <summary>Opens and closes random popups. Many of them fail, because they are opened without their parameter.</summary>
    [Test]
    public void Game_can_be_played_after_random_popups([Values(1, 2, 3)] int seed)
    {
        using var game = new PlayedGame();
        var random = new Random(seed);
        var names = AllPopups.Kinds.Select(kind => kind.Name).Except(["ExitPopup"]).ToArray(); // this popup would end the game
        for (var frame = 0; frame < Frames; frame++)
        {
            switch (random.Next(60))
            {
                case 0: PopupManager.Show(AnyName()); break;
                case 1: PopupManager.Queue(AnyName()); break;
                case 2: PopupManager.Close(); break;
                case 3: game.PressEscape(); break;
                case 4 when random.Next(10) == 0: PopupManager.Clear(); break;
                case 5 or 6: game.Click(new Vector2(random.Next(-3, 4), random.Next(-6, 7))); break;
            }
            game.Step();
        }

        game.Until(() =>
        {
            if (PopupManager.CurrentPopup is not null) PopupManager.Close();
            return PopupManager.GetPopupStackCount() == 0 && !PopupManager.IsChanging;
        });
        Assert.That((GameScreen.Popup, game.Until(() => !ScreenMultiLock.IsLock && !ScreenLock.IsLock, 600)), Is.EqualTo(((string?)null, true)));
        Assert.That(game.TakeErrors().Where(error => !error.Contains(nameof(ArgumentException), StringComparison.Ordinal)), Is.Empty);
        game.Open(9);
        Assert.That(game.UntilReady(), Is.True);
        game.Click("Cogwheel");
        Assert.That(game.World.Scenes.Active.Root.FindBelow<SettingPlaySceneHandler>()!.IsSettingOn, Is.True);

        string AnyName() => names[random.Next(names.Length)];
    }

    [Test]
    public void Popup_that_closes_by_itself_can_be_closed_earlier()
    {
        using var game = new GameScreen();
        for (var frames = 20; frames < 160; frames += 10)
        {
            PiggyBankClearRibbonPopup.Kind.Show(new(Before: 0, Count: 33, WasFull: false)).Forget();
            game.Step(frames);
            game.PressEscape();
            Assert.That(game.Until(() => PopupManager.GetPopupStackCount() == 0 && !PopupManager.IsChanging, frameLimit: 60));
            game.Step(60); // the test fails if the rest of the popup's animation logs an error
        }
    }
}
