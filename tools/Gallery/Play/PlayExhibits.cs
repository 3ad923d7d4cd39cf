using System.Numerics;
using Coppermere.Gallery.Events;
using Coppermere.Player;
using Coppermere.Stage;
using Coppermere.Storage;
using Custom;
using Dovudaz;
using VelModule.Lynxwood;
using VovUzorudid.Store;

namespace Coppermere.Gallery.Play;

internal static class PlayExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        Level("level", "a level that can be played", 9),
        Level("hard", "the theme of hard levels", FirstLevel(Difficulty.HARD)),
        Level("very-hard", "the theme of very hard levels", FirstLevel(Difficulty.VERY_HARD)),
        Level("goals", "goals in the requested color", 300),
        .. ThemeInfo.Current.DrawInfos.Select(episode =>
            Level($"land/{episode.ZeroBasedIndex + 1}", episode.DisplayName, episode.StartLevelZeroBasedIndex + 6)),
        new("play/moves-on", "a tall board scrolls to its next part", ShowNextPart, Seconds: 1.9f),
        new("play/last-moves", "the warning before the last moves", WarnOfLastMoves, Seconds: 1.9f),
        new("play/booster", "the targets of a selected booster are highlighted",
            world => Open(world, 246).World.Scenes.Active.Root.FindBelow<BoosterHolder>()!.Select(PlayBoosterInfo.All[0])),
        .. PlayBoosterInfo.All.Select(booster => new Exhibit(
            $"play/booster/{booster.Type}".ToLowerInvariant(), "the animation of the booster", world => Use(world, booster), Seconds: 1.6f)),
        new("play/no-boosters", "the player has no boosters, and can buy them", ShowEmptyBoosters),
        new("play/mascot", "the moods of the mascot", ShowMascot, Seconds: 0.4f),
        new("play/hint", "the hint after a while without input", world => Open(world, 13), Seconds: 8),
        new("play/keys", "a fruit selected with the keyboard", PlayByKeys, Seconds: 2),
        new("play/time-bomb", "a time bomb rings and explodes", ShowTimeBomb, Seconds: 2.2f),
        new("play/blast", "two bombs, and the sum of their points", ShowBlast, Seconds: 3),
        new("play/win-streak", "gifts of a winning streak arrive on a cloud and fly to their tiles", ShowWinStreak, Seconds: 2.8f),
        new("play/win", "from the last move to the result", ShowWin, Seconds: 14),
        new Exhibit("play/lost", "the offer to continue, hidden so that the player can see the board",
            ShowLost, Seconds: 2) { Popup = nameof(ContinuePopup) }.Click(FindSeeBoardButton),
        new("play/start", "the goals appear large and move to the panel",
            world => OpenPage(world, 20), Seconds: 0.8f) { Popup = nameof(StartMissionHolderPopup) },
    ];

    private static Exhibit Level(string name, string description, int level) => new($"play/{name}", description, world => Open(world, level));

    public static int FirstLevel(Difficulty difficulty) =>
        Enumerable.Range(1, ThemeInfo.Current.MaxLevel).First(level => LevelDifficultyHelper.GetLevelDifficulty(level) == difficulty);

    public static void OpenPage(World world, int level)
    {
        GameParts.Register(world);
        if (FreeUnlockBoosters.Find(level) is { } gift) FreeUnlockBoosters.Take(gift); // gives the level's free booster now: its popup would cover the board
        world.Scenes.Active.Root.Add(new Thing("Pages", new PageParent()) { PlayPage.Build() });
        PageManager.ChangeImmediate("PlayPage", new PlayPageParam(level));
    }

    private static CustomPlayGameView Open(World world, int level)
    {
        OpenPage(world, level);
        PopupManager.CloseImmediate(destroy: true); // closes the popup with the goals, which hides the board
        return world.Scenes.Active.Root.FindBelow<CustomPlayGameView>()!;
    }

    private static void Use(World world, PlayBoosterInfo booster)
    {
        var view = Open(world, 21);
        var session = view.Controller;
        Tile[] tiles = [session.GetTile(4, 7)!, session.GetTile(5, 7)!];
        new Sequence().Pause(1).Call(() => UseBooster().Forget());

        async Task UseBooster()
        {
            if (await BoosterAnimationHandler.HandleBoosterAnimation(view, booster, tiles))
                session.UseAbility(booster.Ability.Clone(), tiles[..(booster.IsSwitch ? 2 : 1)]);
        }
    }

    private static void ShowNextPart(World world)
    {
        var view = Open(world, 119);
        var next = view.Controller.GetGlobalSetting<CameraGlobalSetting>(GlobalSettingIndex.CAMERA)!.Parameter.CameraDetails![0];
        new Sequence().Pause(1.4f).Call(() => view.ChangeCameraAsync(next.CreateBoardArea(), withAnimation: true).Forget());
    }

    private static void WarnOfLastMoves(World world)
    {
        var view = Open(world, 119);
        new Sequence().Pause(1.4f).Call(() => view.OnLastMoves(5));
    }

    private static void ShowEmptyBoosters(World world)
    {
        foreach (var booster in PlayBoosterInfo.All) booster.Spend("gallery");
        Open(world, 21);
    }

    private static void PlayByKeys(World world)
    {
        Open(world, 9);
        new Sequence().Pause(1.2f).Call(() => Press(Key.Left)).Pause(0.1f).Call(() => Press(Key.Left)).Pause(0.1f).Call(() => Press(Key.Enter));

        void Press(Key key)
        {
            world.Input.ReportKeyDown(key);
            world.Input.ReportKeyUp(key);
        }
    }

    private static void ShowTimeBomb(World world)
    {
        var session = (PlayGameController)Open(world, 9).Controller;
        new Sequence().Pause(1.2f).Call(() =>
        {
            session.GetTile(5, 3)!.SetEntity(new CustomTimeBombPiece(CustomColorIndex.BLUE, timeCount: 1) { JustCreated = false });
            session.PushState(GameStateIndex.AFTER_PLAY);
        });
    }

    private static void ShowBlast(World world)
    {
        var session = (PlayGameController)Open(world, 9).Controller;
        new Sequence().Pause(1.2f).Call(() =>
        {
            var (first, second) = (session.GetTile(3, 4)!, session.GetTile(4, 4)!);
            foreach (var tile in (ReadOnlySpan<Tile>)[first, second]) tile.SetEntity(new CustomBombPiece(tile.GetColor()));
            session.HandleUserInput([first, second]);
        });
    }

    private static void ShowMascot(World world)
    {
        world.Scenes.Active.Root.Add(new Landscape().Thing);
        Action<Mascot>[] moods = [mascot => mascot.ResetMood(), mascot => mascot.Cheer(), mascot => mascot.Worry(), mascot => mascot.LookSad()];
        for (var i = 0; i < moods.Length; i++)
        {
            var mascot = new Mascot { Thing = { Position = new(i % 2 * 3.2f - 1.7f, i / 2 * -4 + 1) } };
            world.Scenes.Active.Root.Add(mascot.Thing);
            moods[i](mascot);
        }
    }

    private static void ShowWinStreak(World world)
    {
        Preferences.Current = new();
        WinStreakExhibits.Win(3);
        OpenPage(world, 13);
    }

    private static void ShowLost(World world)
    {
        var view = Open(world, 24);
        ContinuePopup.Kind.Show(new(new(new(24), (CustomPlayGameController)view.Controller, [], GameEndReason.MOVE), Continues.All[0])).Forget();
    }

    private static Vector2 FindSeeBoardButton(World world) =>
        PopupManager.CurrentPopup!.Thing.FindAllBelow<Label>().Find(label => label.Text == "See the board")!.Thing.WorldPosition;

    private static void ShowWin(World world)
    {
        var view = Open(world, 9);
        var session = (PlayGameController)view.Controller;
        new Sequence().Pause(0.5f).Call(() =>
        {
            session.SetAllowedMove(8);
            session.AddScore(view.Stars[1]);
            session.PushState(GameStateIndex.SUCCESS, false);
        });
    }
}
