using Coppermere.Content;
using VelModule.DataSetManager;
using VelModule.Lynxwood;

namespace Custom.Tests.Play;

public sealed class PlayPageTests
{
    [Test]
    public void All_sounds_of_a_win_are_played_in_order()
    {
        string[] sounds =
        [
            "level_complete", "level_complete_firework1", "level_complete_firework2", "bonus_move_change",
            "sfx_clearpopup", "star_get1", "star_get2", "star_get3",
        ];
        using var game = new PlayedGame(PlayedGame.OneMove);
        Win(game);
        game.Until(() => game.PlayedSounds.Contains(sounds[^1]));
        Assert.That(game.PlayedSounds.Where(sounds.Contains).Distinct(), Is.EqualTo(sounds));
    }

    [Test]
    public void A_level_is_won_with_its_last_goal_even_if_pieces_are_still_moving()
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        game.Open(1);
        game.UntilReady();
        game.WinOneMove();
        game.Until(() => game.Session.IsMissionCompleted());
        Assert.That((game.Session.GetCurrentStateIndex(), PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((GameStateIndex.PLAY, 1)));
    }

    [Test]
    public void Music_ends_when_the_player_leaves_a_level()
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        game.Open(1);
        game.UntilReady();
        Assert.That(game.World.Sounds.MusicName, Is.EqualTo("bgm_play"));
        game.Click("Cogwheel");
        game.Click("Quit");
        Assert.That(game.World.Sounds.MusicName, Is.Null, "the loading screen is silent");
    }

    [TestCase(5)]
    [TestCase(11)]
    public void The_board_stays_between_goals_and_boosters_after_a_shake(int rows)
    {
        using var game = new PlayedGame($"moves: 3\ngoal: destroy a 3\nstars: 10 20 30\n\nboard:\n+++{string.Concat(Enumerable.Repeat("\n???", rows))}\n");
        game.Open(1);
        game.View.ShakeBoard();
        game.Step(60); // waits until the shake has ended
        var (root, board) = (game.World.Scenes.Active.Root, game.View.CameraOffset);
        var (panel, hammer) = (root.Child("Pages/PlayPage/Hud/Top/Panel")!, root.FindBelow<BoosterHolder>()!.GetButton(BoosterType.HAMMER)!);
        Assert.That(board.PointToWorld(new(0, rows * game.View.TileSize.Y)).Y, Is.LessThan(panel.PointToWorld(new(0, panel.Box!.Rect.Y)).Y));
        Assert.That(board.PointToWorld(Vector2.Zero).Y, Is.GreaterThan(hammer.PointToWorld(new(0, hammer.Box!.Rect.Top)).Y));
    }

    [TestCase(4, CameraType.STATIC, 14, """,{"x":{"max":3},"y":{"max":17}}""")]
    [TestCase(0, CameraType.CHASE_MISSION, 9, "")]
    public void A_section_of_a_tall_board_is_as_large_as_a_separate_board(int lowest, CameraType type, int rows, string nextPart)
    {
        var part = $$"""{"x":{"max":3},"y":{"min":{{lowest}},"max":17},"cameraType":{{(int)type}},"missionDatas":[{"missionIndex":3,"entityData":"a"}]}""";
        using var game = new PlayedGame(Board(18, $"setting: CAMERA cameraDetailDatas=[{part}{nextPart}]"), Board(rows));
        game.Open(1);
        game.UntilReady();
        Assert.That(game.World.Scenes.Active.Root.FindBelow<SectionCover>()!.Thing.Active, "the other sections are covered");
        var scale = game.View.Thing.Scale;
        game.Open(2);
        Assert.That(scale, Is.EqualTo(game.View.Thing.Scale));

        static string Board(int rows, string setting = "") =>
            $"moves: 3\ngoal: destroy a 99\n{setting}\n\nboard:\n++++{string.Concat(Enumerable.Repeat("\n????", rows))}\n";
    }

    [TestCase(true)]
    [TestCase(false)]
    public void A_mask_covers_the_board_and_a_damaged_mask_is_ignored(bool isValid)
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            [LevelFiles.PathOf(1)] = PlayedGame.Pack(PlayedGame.OneMove),
            [LevelFiles.PathOf(1) + "_mask"] = isValid ? TwoPixels.Png : [1, 2, 3],
        });
        game.Open(1);
        var mask = game.View.Mask;
        Assert.That((mask.Shape.Texture.Width == 2, mask.Shape.Size), Is.EqualTo((isValid, mask.Place!.Value.Size)));
        Assert.That(game.TakeErrors(), Has.Length.EqualTo(isValid ? 0 : 1));
    }

    [Test]
    public void Tile_size_is_reset_for_the_next_board()
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        game.Open(1);
        foreach (var tile in game.View.TileViews) tile.Thing.Scale = new(0.01f);
        game.Open(1);
        Assert.That(game.View.TileViews.Select(tile => tile.Thing.Scale), Is.All.EqualTo(Vector2.One));
    }

    [Test]
    public void Repeated_skipping_opens_one_result_popup()
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        PlayerInfo.Attempt(5); // new players can't skip bonus time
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
    public void The_result_appears_even_if_the_celebration_fails()
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        game.World.Templates.Add(nameof(LevelCompletePopup), () => throw new InvalidOperationException("no mascot"));
        Win(game);
        Assert.That(game.Until(() => PlayedGame.Popup == nameof(ClearPopup)));
        Assert.That(game.TakeErrors(), Has.Some.Contains("no mascot"));
    }

    [Test]
    public void Pieces_flying_to_a_goal_disappear_with_their_level()
    {
        using var game = new PlayedGame(PlayedGame.OneMove, PlayedGame.OneMove);
        var tuning = GameParametersManager.Instance;
        var usual = tuning.MissionMoveRandomDuration;
        tuning.MissionMoveRandomDuration = new(3, 3); // pieces fly to the goal for longer than the rest of the level takes
        Win(game);
        Assert.That(Pool.GetUsingItems("MissionGet"), Is.Empty, "the pieces are still flying");
        tuning.MissionMoveRandomDuration = usual;
        game.Open(2);
        Assert.That(game.View.CameraOffset.FindAllBelow<EffectHandler>(), Is.Empty);
        Assert.That(game.UntilReady() && game.Session.Missions[0]!.GetRemainCount(game.Session) == 3);
    }

    [TestCase("a")]
    [TestCase("-a")]
    [TestCase("%")]
    public void Merging_pieces_plays_its_sound_immediately(string piece)
    {
        using var game = new PlayedGame($"moves: 3\ngoal: destroy a 30\nboard:\n{piece} % b\nb c d");
        game.Open(1);
        game.UntilReady();
        game.PlayedSounds.Clear();
        game.Drag(game.Session.GetTile(0, 1)!, game.Session.GetTile(1, 1)!);
        Assert.That(game.PlayedSounds.Count(sound => sound == "block_change"), Is.EqualTo(1));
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
    public void Listeners_receive_start_and_result_of_each_level()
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

        Assert.That(diary.Entries, Is.EqualTo(["begun 1", "WIN 1 for the first time", "begun 2", "MOVE 2", "begun 1", "CANCEL 1"]));
    }

    [Test]
    public void A_damaged_level_leads_back_to_the_map_with_a_message()
    {
        using var game = new PlayedGame(PlayedGame.Damaged);
        game.Open(1);
        Assert.That(game.Until(() => PlayedGame.Popup == Notices.DamagedLevel.Name && !PopupManager.IsChanging));
        Assert.That(PageManager.CurrentPage, Is.TypeOf<LevelPage>());
        Assert.That(game.TakeErrors(), Has.All.Contains("can't be opened"));
    }

    [Test]
    public void The_loading_screen_stays_on_the_way_back_from_a_damaged_level()
    {
        using var game = new PlayedGame(PlayedGame.Damaged);
        Navigation.OpenLevel(1);
        var loadingPage = game.World.Scenes.Persistent.Root.FindBelow<LoadingPage>()!;
        Assert.That(game.Until(() => !loadingPage.Thing.Active));
        Assert.That(PageManager.CurrentPage, Is.TypeOf<LevelPage>());
        game.TakeErrors();
    }

    [Test]
    public void A_dessert_plays_its_sound_when_it_leaves_the_board()
    {
        using var game = new PlayedGame("moves: 9\ngoal: destroy TREASURE 2\nboard:\na TREASURE b\nc GOALd e");
        game.Open(1);
        game.UntilReady();
        game.Session.UseAbility(new HitOneTileAbility(hasSpread: false, HitType.ABILITY), [game.Session.GetTile(1, 0)!]);
        game.Until(() => game.Session.Missions[0]!.GetRemainCount(game.Session) == 1);
        game.Step(15);
        Assert.That(game.PlayedSounds, Does.Not.Contain("sinker_get"));
        game.Step(5);
        Assert.That(game.PlayedSounds, Does.Contain("sinker_get"));
    }

    [Test]
    public void Damaged_levels_of_another_set_are_replaced_by_the_master_set()
    {
        var before = DataSetManager.Current;
        using var game = new PlayedGame(PlayedGame.OneMove, PlayedGame.OneMove);
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            [LevelDownloadHelper.PathOf("Long", 1)] = PlayedGame.Pack(PlayedGame.OneMove.Replace("moves: 3", "moves: 30", StringComparison.Ordinal)),
            [LevelDownloadHelper.PathOf("Long", 2)] = PlayedGame.Pack(PlayedGame.Damaged),
        }).WithFallback(Resources.Current);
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

    [Test]
    public void Random_input_never_breaks_the_game()
    {
        using var game = new PlayedGame();
        Dictionary<string, int> popups = [];
        Random random = new(7);
        PlayerInfo.Attempt(5);
        foreach (var level in (int[])[1, 9, 16, 20])
        {
            TutorialManager.DeleteTutorialClearData(level);
            Navigation.OpenLevel(level);
            for (var frame = 0; frame < 3000; frame++)
            {
                var session = PageManager.CurrentPage is PlayPage && game.World.Scenes.Active.Root.FindBelow<CustomPlayGameView>() is not null
                    ? game.Session
                    : null; // no level is open while the scene changes
                var point = new Vector2(random.NextSingle() * 7.2f - 3.6f, random.NextSingle() * 12.8f - 6.4f);
                switch (random.Next(40))
                {
                    case < 3: game.World.Input.ReportDown(point); break;
                    case < 6: game.World.Input.ReportMove(point); break;
                    case < 10: game.World.Input.ReportUp(point); break;
                    case 10: game.World.Input.ReportKeyDown(Key.Escape); break;
                    case 11: game.World.Input.ReportKeyUp(Key.Escape); break;
                    case 12 when random.Next(20) == 0: game.World.App.Pause(); break;
                    case 13: game.World.App.Resume(); break;
                    case 14 when random.Next(30) == 0: session?.SetAllowedMove(1); break;
                    case 15 when random.Next(30) == 0 && session?.GetInteractionInfo() is { InputTiles: [var from, var to] }: game.Drag(from, to); break;
                }

                game.World.Step();
                if (Navigation.IsOnMap) Navigation.OpenLevel(level);
                if (PlayedGame.Popup is { } popup) popups[popup] = popups.GetValueOrDefault(popup) + 1;
            }
        }

        Assert.That(popups.Keys, Does.Contain(nameof(ContinuePopup)).And.Contain(nameof(FailPopup)), "levels were lost and continued");
    }

    private static void Win(PlayedGame game)
    {
        game.Open(1);
        Assert.That(game.UntilReady());
        game.WinOneMove();
        Assert.That(game.Until(() => game.Session.GetCurrentStateIndex() == GameStateIndex.SUCCESS), "the move wins the level");
    }

    private sealed class Diary : ILevelListener
    {
        public List<string> Entries { get; } = [];

        public void OnLevelBegun(int level) => Entries.Add($"begun {level}");

        public void OnLevelEnded(LevelResult result) => Entries.Add($"{result.EndReason} {result.Level}{(result.IsFirstWin ? " for the first time" : "")}");
    }
}
