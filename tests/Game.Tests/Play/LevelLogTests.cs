using Coppermere.Storage;
using VelModule.CommonLog;
using VelModule.Lynxwood;

namespace Custom.Tests.Play;

public sealed class LevelLogTests
{
    private readonly RecordedEvents _counted = new();
    private string _folder;

    [SetUp]
    public void Begin()
    {
        _counted.DropUnsent();
        _folder = Directory.CreateTempSubdirectory().FullName;
    }

    [TestCase("win, leave", "won", 2, 3)]
    [TestCase("lose, leave", "out of moves", 0, 0)]
    [TestCase("leave", "left", 3, 0)]
    [TestCase("close", "left", 3, 0)]
    [TestCase("win, close", "won", 2, 3)]
    [TestCase("pause, win, leave", "won", 2, 3)]
    [TestCase("pause, close", "left", 3, 0)]
    [TestCase("kill", "left", 3, 0)]
    [TestCase("move, kill", "left", 2, 0)]
    [TestCase("pause, kill", "left", 3, 0)]
    [TestCase("win, kill", "won", 2, 3)]
    [TestCase("pause, leave, kill", "left", 3, 0)]
    public void Each_attempt_at_a_level_is_logged_once(string actions, string result, int movesLeft, int stars)
    {
        var isKilled = false;
        using (var game = Open())
        {
            game.Open(1);
            Assert.That(game.UntilReady());
            Wallet.Gain(Items.Coin, 1, "play");
            foreach (var action in actions.Split(", ")) isKilled |= Do(game, action);
            Preferences.Current.Flush();
            if (isKilled) Preferences.Current = new(); // later changes are not stored, as if the process had been killed
        }

        using (Open()) ClearInfoLogger.SendSavedLog();
        var play = _counted.Of(Constants.ClearInfoEventName).Single();
        Assert.That((play["level"], play["result"], play["moves_left"], play["stars"]), Is.EqualTo(("1", result, $"{movesLeft}", $"{stars}")));
        Assert.That(_counted.Of("Tallyman").First()["stage"], Is.EqualTo($"000_NORMAL/000_NORMAL/1&{play["play"]}"));
        Assert.That(play["goals"], Does.StartWith("Red NORMAL_PIECE "));
        Assert.That(play["version"], Has.Length.EqualTo(8));
        Assert.That(play["narrowness"], Is.EqualTo(result == "won" ? "0.33" : "0"));
    }

    private PlayedGame Open()
    {
        var game = new PlayedGame(PlayedGame.OneMove);
        Preferences.Current = new(_folder);
        _counted.Listen();
        return game;
    }

    /// <returns>Whether the game was killed.</returns>
    private static bool Do(PlayedGame game, string action)
    {
        switch (action)
        {
            case "win":
                game.WinOneMove();
                Assert.That(game.Until(() => PlayerInfo.HasCleared(1)));
                break;
            case "move":
                game.Session.DecreaseAllowedMove(increaseUsedMove: true);
                break;
            case "lose":
                game.Session.SetAllowedMove(0);
                game.Session.PushState(GameStateIndex.FAIL, true);
                Assert.That(game.Until(() => PlayedGame.Popup == nameof(FailPopup)));
                break;
            case "leave":
                Navigation.ReturnToMap();
                Assert.That(game.Until(() => Navigation.IsOnMap));
                break;
            case "close":
                game.World.App.Quit();
                break;
            case "pause":
                game.World.App.Pause();
                game.World.App.Resume();
                break;
        }
        return action == "kill";
    }
}
