using Coppermere.Content;
using VelModule.DataSetManager;
using VelModule.Lynxwood;

namespace Custom.Tests.Play;

public sealed class PlayPageTests
{
    [Test]
    public void A_win_is_celebrated_from_the_fanfare_to_the_last_star()
    {
        string[] moments =
        [
            "level_complete", "level_complete_firework1", "level_complete_firework2", "bonus_move_change",
            "sfx_clearpopup", "star_get1", "star_get2", "star_get3",
        ];
        using var game = new PlayedGame(PlayedGame.OneMove);
        Win(game);
        game.Until(() => game.Heard.Contains(moments[^1]));
        Assert.That(game.Heard.Where(moments.Contains).Distinct(), Is.EqualTo(moments));
    }

    [Test]
    public void A_level_is_won_with_its_last_goal_while_the_board_still_moves()
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        game.Open(1);
        game.UntilReady();
        game.WinOneMove();
        game.Until(() => game.Session.IsMissionCompleted());
        Assert.That((game.Session.GetCurrentStateIndex(), PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((GameStateIndex.PLAY, 1)));
    }

    [TestCase(5)]
    [TestCase(11)]
    public void The_whole_board_lies_between_the_goals_and_the_boosters_even_after_a_blow(int rows)
    {
        using var game = new PlayedGame($"moves: 3\ngoal: destroy a 3\nstars: 10 20 30\n\nboard:\n+++{string.Concat(Enumerable.Repeat("\n???", rows))}\n");
        game.Open(1);
        game.View.ShakeBoard();
        game.Step(60); // it has come back
        var (root, board) = (game.World.Scenes.Active.Root, game.View.CameraOffset);
        var (panel, hammer) = (root.Child("Pages/PlayPage/Hud/Top/Panel")!, root.FindBelow<BoosterHolder>()!.GetButton(BoosterType.HAMMER)!);
        Assert.That(board.PointToWorld(new(0, rows * game.View.TileSize.Y)).Y, Is.LessThan(panel.PointToWorld(new(0, panel.Box!.Rect.Y)).Y));
        Assert.That(board.PointToWorld(Vector2.Zero).Y, Is.GreaterThan(hammer.PointToWorld(new(0, hammer.Box!.Rect.Top)).Y));
    }

    [TestCase(4, CameraType.STATIC, 14, """,{"x":{"max":3},"y":{"max":17}}""")]
    [TestCase(0, CameraType.CHASE_MISSION, 9, "")]
    public void A_part_of_a_tall_board_is_as_large_as_a_board_of_its_own(int lowest, CameraType type, int rows, string nextPart)
    {
        var part = $$"""{"x":{"max":3},"y":{"min":{{lowest}},"max":17},"cameraType":{{(int)type}},"missionDatas":[{"missionIndex":3,"entityData":"a"}]}""";
        using var game = new PlayedGame(Board(18, $"setting: CAMERA cameraDetailDatas=[{part}{nextPart}]"), Board(rows));
        game.Open(1);
        game.UntilReady();
        Assert.That(game.World.Scenes.Active.Root.FindBelow<Curtain>()!.Thing.Active, "before the rest of it");
        var scale = game.View.Thing.Scale;
        game.Open(2);
        Assert.That(scale, Is.EqualTo(game.View.Thing.Scale));

        static string Board(int rows, string setting = "") =>
            $"moves: 3\ngoal: destroy a 99\n{setting}\n\nboard:\n++++{string.Concat(Enumerable.Repeat("\n????", rows))}\n";
    }

    [TestCase(true)]
    [TestCase(false)]
    public void A_mask_is_as_large_as_the_board_and_a_damaged_one_is_none(bool isWhole)
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            [LevelFiles.PathOf(1)] = PlayedGame.Pack(PlayedGame.OneMove),
            [LevelFiles.PathOf(1) + "_mask"] = isWhole ? TwoPixels.Png : [1, 2, 3],
        });
        game.Open(1);
        var mask = game.View.Mask;
        Assert.That((mask.Shape.Texture.Width == 2, mask.Shape.Size), Is.EqualTo((isWhole, mask.Place!.Value.Size)));
        Assert.That(game.TakeErrors(), Has.Length.EqualTo(isWhole ? 0 : 1));
    }

    [Test]
    public void Tiles_fit_their_board_however_large_they_were_on_the_last_one()
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        game.Open(1);
        foreach (var tile in game.View.TileViews) tile.Thing.Scale = new(0.01f);
        game.Open(1);
        Assert.That(game.View.TileViews.Select(tile => tile.Thing.Scale), Is.All.EqualTo(Vector2.One));
    }

    [Test]
    public void Skipping_again_and_again_brings_one_result()
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        PlayerInfo.Attempt(5); // new players can't skip
        Win(game);
        game.Until(() => game.Session.GetCurrentStateIndex() == GameStateIndex.BONUS);
        var results = 0;
        for (var frame = 0; frame < 400; frame++)
        {
            var before = PlayedGame.Popup;
            game.World.Input.ReportDown(new(3, 6));
            game.World.Input.ReportUp(new(3, 6));
            game.World.Step();
            if (PlayedGame.Popup == nameof(ClearPopup) && before != nameof(ClearPopup)) results++;
        }

        Assert.That((results, PlayedGame.Popup, PopupManager.GetPopupStackCount()), Is.EqualTo((1, nameof(ClearPopup), 1)));
    }

    [Test]
    public void The_result_comes_even_if_the_praise_fails()
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        game.World.Templates.Add(nameof(LevelCompletePopup), () => throw new InvalidOperationException("no mascot"));
        Win(game);
        Assert.That(game.Until(() => PlayedGame.Popup == nameof(ClearPopup)));
        Assert.That(game.TakeErrors(), Has.Some.Contains("no mascot"));
    }

    [Test]
    public void What_flies_to_a_goal_ends_with_its_level()
    {
        using var game = new PlayedGame(PlayedGame.OneMove, PlayedGame.OneMove);
        var tuning = GameParametersManager.Instance;
        var usual = tuning.MissionMoveRandomDuration;
        tuning.MissionMoveRandomDuration = new(3, 3); // longer than the level lasts
        Win(game);
        Assert.That(Pool.GetUsingItems("MissionGet"), Is.Empty, "still on the way");
        tuning.MissionMoveRandomDuration = usual;
        game.Open(2);
        Assert.That(game.View.CameraOffset.FindAllBelow<EffectHandler>(), Is.Empty);
        Assert.That(game.UntilReady() && game.Session.Missions[0]!.GetRemainCount(game.Session) == 3);
    }

    [TestCase("a")]
    [TestCase("-a")]
    [TestCase("%")]
    public void Pieces_that_are_brought_together_are_heard_at_once(string piece)
    {
        using var game = new PlayedGame($"moves: 3\ngoal: destroy a 30\nboard:\n{piece} % b\nb c d");
        game.Open(1);
        game.UntilReady();
        game.Heard.Clear();
        game.Drag(game.Session.GetTile(0, 1)!, game.Session.GetTile(1, 1)!);
        Assert.That(game.Heard.Count(sound => sound == "block_change"), Is.EqualTo(1));
    }

    [TestCase("- *", "icon_goal_dia_l")]
    [TestCase("* -", "icon_goal_dia_l")]
    [TestCase("% %", "icon_goal_rb_rb")]
    public void A_goal_of_two_pieces_shows_both(string pair, string picture)
    {
        using var game = new PlayedGame(PlayedGame.OneMove.Replace("destroy a 3", $"merge {pair} 2", StringComparison.Ordinal));
        game.Open(1);
        var goal = game.World.Scenes.Active.Root.FindBelow<MissionView>()!;
        Assert.That(goal.EntityView!.Thing.FindAllBelow<Sprite>().Select(sprite => sprite.Picture?.Name), Is.EqualTo([picture]));
    }

    [Test]
    public void Whoever_listens_hears_how_each_level_went()
    {
        var diary = new Diary();
        using (var game = new PlayedGame(PlayedGame.OneMove, PlayedGame.OneMove))
        {
            LevelJournal.Current.Subject.SubscribeSubjects(diary);
            Win(game);
            game.Open(2);
            game.UntilReady();
            game.Session.PushState(GameStateIndex.FAIL, true);
            Assert.That(game.Until(() => PlayedGame.Popup == nameof(FailPopup)));
            game.Open(1);
            game.UntilReady();
        }

        Assert.That(diary.Entries, Is.EqualTo(["begun 1", "WIN 1 at first", "begun 2", "MOVE 2", "begun 1", "CANCEL 1"]));
    }

    [Test]
    public void A_damaged_level_leads_back_to_the_map_which_tells_it()
    {
        using var game = new PlayedGame(PlayedGame.Damaged);
        game.Open(1);
        Assert.That(game.Until(() => PlayedGame.Popup == Notices.DamagedLevel.Name && !PopupManager.IsChanging));
        Assert.That(PageManager.CurrentPage, Is.TypeOf<LevelPage>());
        Assert.That(game.TakeErrors(), Has.All.Contains("can't be opened"));
    }

    [Test]
    public void A_dessert_is_heard_when_it_leaves_the_board()
    {
        using var game = new PlayedGame("moves: 9\ngoal: destroy TREASURE 2\nboard:\na TREASURE b\nc GOALd e");
        game.Open(1);
        game.UntilReady();
        game.Session.UseAbility(new HitOneTileAbility(hasSpread: false, HitType.ABILITY), [game.Session.GetTile(1, 0)!]);
        game.Until(() => game.Session.Missions[0]!.GetRemainCount(game.Session) == 1);
        game.Step(15);
        Assert.That(game.Heard, Does.Not.Contain("sinker_get"));
        game.Step(5);
        Assert.That(game.Heard, Does.Contain("sinker_get"));
    }

    [Test]
    public void Who_is_in_another_set_plays_its_levels_and_the_usual_ones_for_what_is_damaged()
    {
        var before = DataSetManager.Current;
        using var game = new PlayedGame(PlayedGame.OneMove, PlayedGame.OneMove);
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            [LevelDownloadHelper.PathOf("Long", 1)] = PlayedGame.Pack(PlayedGame.OneMove.Replace("moves: 3", "moves: 30", StringComparison.Ordinal)),
            [LevelDownloadHelper.PathOf("Long", 2)] = PlayedGame.Pack(PlayedGame.Damaged),
        }).Before(Resources.Current);
        DataSetManager.Current = new(new([new("MASTER", 0, true), new("Long", 100, true)], UpdateOption.MaintainDataSet), new(), "", isOldPlayer: false);
        try
        {
            game.Open(1);
            Assert.That(game.Session.GetAllowedMove(), Is.EqualTo(30));
            game.Open(2);
            Assert.That((game.Session.GetAllowedMove(), game.TakeErrors().Length), Is.EqualTo((3, 1)));
        }
        finally
        {
            DataSetManager.Current = before;
        }
    }

    /// <summary>A child at the mouse and the back key: whatever it does, the levels go on and nothing fails.</summary>
    [Test]
    public void Nothing_breaks_whatever_is_touched()
    {
        using var game = new PlayedGame();
        Dictionary<string, int> popups = [];
        Random hand = new(7);
        PlayerInfo.Attempt(5);
        foreach (var level in (int[])[1, 9, 16, 20])
        {
            TutorialManager.DeleteTutorialClearData(level);
            Ways.ToLevel(level);
            for (var frame = 0; frame < 3000; frame++)
            {
                var session = PageManager.CurrentPage is PlayPage && game.World.Scenes.Active.Root.FindBelow<CustomPlayGameView>() is not null
                    ? game.Session
                    : null; // scenes change
                var point = new Vector2(hand.NextSingle() * 7.2f - 3.6f, hand.NextSingle() * 12.8f - 6.4f);
                switch (hand.Next(40))
                {
                    case < 3: game.World.Input.ReportDown(point); break;
                    case < 6: game.World.Input.ReportMove(point); break;
                    case < 10: game.World.Input.ReportUp(point); break;
                    case 10: game.World.Input.ReportKeyDown(Key.Escape); break;
                    case 11: game.World.Input.ReportKeyUp(Key.Escape); break;
                    case 12 when hand.Next(20) == 0: game.World.App.Pause(); break;
                    case 13: game.World.App.Resume(); break;
                    case 14 when hand.Next(30) == 0: session?.SetAllowedMove(1); break;
                    case 15 when hand.Next(30) == 0 && session?.GetInteractionInfo() is { InputTiles: [var from, var to] }: game.Drag(from, to); break;
                }

                game.World.Step();
                if (Ways.IsOnMap) Ways.ToLevel(level);
                if (PlayedGame.Popup is { } popup) popups[popup] = popups.GetValueOrDefault(popup) + 1;
            }
        }

        Assert.That(popups.Keys, Does.Contain(nameof(ContinuePopup)).And.Contain(nameof(FailPopup)), "it got that far");
    }

    private static void Win(PlayedGame game)
    {
        game.Open(1);
        Assert.That(game.UntilReady());
        game.WinOneMove();
        Assert.That(game.Until(() => game.Session.GetCurrentStateIndex() == GameStateIndex.SUCCESS), "three strawberries in a row");
    }

    private sealed class Diary : ILevelListener
    {
        public List<string> Entries { get; } = [];

        public void OnLevelBegun(int level) => Entries.Add($"begun {level}");

        public void OnLevelEnded(LevelResult result) => Entries.Add($"{result.EndReason} {result.Level}{(result.IsFirstWin ? " at first" : "")}");
    }
}
