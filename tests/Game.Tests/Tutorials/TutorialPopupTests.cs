using Coppermere.Content;
using HeartSystem;
using VelModule.Lynxwood;
using VelModule.Network;
using VovUzorudid.Helios;

namespace Custom.Tests.Tutorials;

public sealed class TutorialPopupTests
{
    private const string MoveUpStep = """
        {
            "description": "Try it!", "animType": "HandMoveUp", "animPosition": { "x": 1, "y": 0 },
            "boardMaskType": "Interactable", "boardMaskCoordinates": "1/1"
        }
        """;

    private PlayedGame _game;

    [SetUp]
    public void Begin() => _game = new();

    [TearDown]
    public void End() => _game.Dispose();

    [Test]
    public void Every_tutorial_ends_when_the_player_has_followed_it()
    {
        AddTutorialPlayer();
        List<string> failures = [];
        foreach (var tutorial in TutorialManager.Tutorials.Where(tutorial => tutorial.Kind == Tutorial.Type.PLAY))
        {
            if (!_game.OpenTutorial(tutorial.LevelIndex) || !_game.Until(() => CanBeRead() && TutorialManager.DidTutorialCleared(tutorial)))
                failures.Add($"level {tutorial.LevelIndex}: {TutorialPopup.GetCurrentTutorialInfo()?.Description}");
            else if (!_game.UntilReady()) failures.Add($"level {tutorial.LevelIndex} doesn't continue");
        }

        Assert.That(failures, Is.Empty);
    }

    [Test]
    public void Highlights_match_their_cells_on_boards_with_an_offset()
    {
        using var game = new PlayedGame("moves: 9\ngoal: destroy a 9\n\nboard:\n__++\n__ab\n__cd\n____\n");
        game.Open(1);
        var darkness = new DarkOverlay();
        game.World.Scenes.Active.Root.Add(new Thing("Screen", new Canvas()) { darkness });
        darkness.Open([new(3, 2), new(2, 1)], game.View);
        var (opening, first, last) = (darkness.Thing.Child("Opening")!.Box!, PlaceOf(2, 1), PlaceOf(3, 2));
        Assert.That(Vector2.Distance(opening.Thing.WorldPosition, (first + last) / 2), Is.LessThan(0.001f));
        Assert.That(opening.Size, Is.EqualTo(2 * game.View.TileSize));

        Vector2 PlaceOf(int x, int y) => game.View.GetTileView(game.Session.GetTile(x, y)!)!.Thing.WorldPosition;
    }

    [Test]
    public void The_first_tutorial_offers_to_load_an_existing_game()
    {
        LocalServers.Add("account", (_, _) =>
            LocalServers.Text("""{ "result": "success", "userId": "4821-7730-5519", "password": "secret", "session": "open" }"""));
        SignInProvider.Open();
        HeliosHelper.InitAsync().Forget();
        Assert.That(_game.OpenTutorial(1));
        Assert.That(SpinWait.SpinUntil(() =>
        {
            _game.Step();
            return CloudSave.CanRestoreGame;
        }, millisecondsTimeout: 60_000));
        _game.Step(2);
        foreach (var key in (Key[])[Key.Right, Key.Enter]) _game.Press(key);
        Assert.That(GameScreen.Popup, Is.EqualTo(nameof(TutorialPopup)), "the keys control the board, not the button");
        _game.Press("<sprite=0> Get my game");
        Assert.That(_game.Until(() => GameScreen.Popup == SaveYourProgressPopup.RestoreKind.Name && !PopupManager.IsChanging));
        Assert.That((Navigation.IsOnMap, HeartManager.GetHeart()), Is.EqualTo((true, 5)));
    }

    [Test]
    public void Only_the_shown_move_is_possible()
    {
        _game.OpenTutorial(1);
        var session = _game.Session;
        _game.Drag(session.GetTile(3, 5)!, session.GetTile(3, 4)!);
        _game.Drag(session.GetTile(2, 4)!, session.GetTile(1, 4)!);
        _game.Click("Cogwheel");
        _game.Step(60);
        var settings = _game.World.Scenes.Active.Root.FindBelow<SettingPlaySceneHandler>()!;
        Assert.That((session.GetAllowedMove(), TutorialPopup.IsProcessingTutorial, settings.IsSettingOn), Is.EqualTo((16, true, false)));
        _game.Drag(session.GetTile(2, 5)!, session.GetTile(2, 4)!); // the same move in the other direction
        Assert.That(_game.Until(() => session.GetAllowedMove() == 15, 60));
    }

    [Test]
    public void Keys_lead_directly_to_the_highlighted_cells()
    {
        _game.OpenTutorial(1);
        foreach (var key in (Key[])[Key.Right, Key.Enter, Key.Up, Key.Down]) _game.Press(key);
        Assert.That(_game.Until(() => _game.Session.GetAllowedMove() == 15, 60));

        _game.OpenTutorial(7);
        foreach (var key in (Key[])[Key.Right, Key.Enter]) _game.Press(key);
        Assert.That(_game.Until(() => TutorialPopup.GetCurrentTutorialInfo()?.ContinueTrigger == TutorialTrigger.USE_BOOSTER),
            "the keys have selected the hammer");
        _game.Step(Clock.Rate);
        foreach (var key in (Key[])[Key.Down, Key.Enter]) _game.Press(key);
        Assert.That(_game.Until(() => _game.Session.GetCurrentStateIndex() == GameStateIndex.PLAY, 60), "the keys have used the hammer");
    }

    [Test]
    public void A_click_on_the_text_continues_like_any_other_click()
    {
        _game.OpenTutorial(241);
        _game.Click("TutorialBox");
        Assert.That(_game.UntilReady() && TutorialManager.DidTutorialCleared(TutorialManager.GetTutorial(241, Tutorial.Type.PLAY)!));
    }

    [Test]
    public void A_tutorial_left_with_Escape_is_shown_again()
    {
        _game.OpenTutorial(7);
        _game.Click("Hammer");
        _game.Until(() => TutorialPopup.GetCurrentTutorialInfo()?.ContinueTrigger == TutorialTrigger.USE_BOOSTER);
        _game.PressEscape();
        Assert.That(_game.UntilReady());
        Assert.That((_game.World.Scenes.Active.Root.FindBelow<BoosterHolder>()!.Selected, _game.Session.IsLockCascade()),
            Is.EqualTo(((PlayBoosterInfo?)null, false)));
        Assert.That(TutorialManager.CanShowTutorial(7, Tutorial.Type.PLAY));
    }

    [Test]
    public void A_tutorial_before_the_level_gives_its_boosters_once()
    {
        foreach (var end in (Action[])[_game.PressEscape, () => _game.Press("OK")])
        {
            TutorialManager.DeleteTutorialClearData(7);
            ReadyPopup.Kind.Show(7).Forget();
            Assert.That(_game.Until(() => TutorialPopup.GetCurrentTutorialInfo() is not null));
            Assert.That(new[] { "liner", "bomb", "rainbow" }.Select(Wallet.GetItemCount), Is.All.EqualTo(3));
            end();
            Assert.That(_game.Until(() => GameScreen.Popup == nameof(ReadyPopup) && !PopupManager.IsChanging));
            _game.PressEscape();
            _game.Until(() => GameScreen.Popup is null && !PopupManager.IsChanging);
        }
    }

    [Test]
    public void A_game_loaded_during_the_tutorial_also_gets_its_boosters()
    {
        TutorialManager.DeleteTutorialClearData(7);
        var other = new UGD();
        Wallet.SaveData(other);
        KeyedValues.SaveData(other);
        ReadyPopup.Kind.Show(7).Forget();
        Assert.That(_game.Until(() => TutorialPopup.GetCurrentTutorialInfo() is not null));
        Wallet.LoadData(other);
        KeyedValues.LoadData(other);
        _game.Press("OK");
        Assert.That(_game.Until(() => GameScreen.Popup == nameof(ReadyPopup) && !PopupManager.IsChanging));
        Assert.That((TutorialManager.CanShowTutorial(7, Tutorial.Type.READY), Wallet.GetItemCount("bomb")), Is.EqualTo((false, 3)));
    }

    [Test]
    public void Start_boosters_are_added_after_the_tutorial()
    {
        AddTutorialPlayer();
        Wallet.Gain("rainbow", 1, "test");
        Assert.That(_game.OpenTutorial(11, BoosterInfo.Of(BoosterType.RAINBOW)) && CountRainbows() == 0);
        Assert.That(_game.UntilReady() && _game.Until(() => CountRainbows() == 1, 300));
        Assert.That((Wallet.GetItemCount("rainbow"), _game.Session.GetEntityCount(EntityIndex.MOVABLE_MATCH_LOCK)),
            Is.EqualTo((0, 0)), "the booster is paid for, and the tutorial has broken the ice");

        int CountRainbows() => _game.Session.GetEntityCount(EntityIndex.RAINBOW_PIECE);
    }

    [Test]
    public void Start_boosters_wait_for_a_move_made_right_after_the_tutorial()
    {
        using var game = StartTutorial(
            MoveUpStep, () => Wallet.Gain("liner", 1, "test"),
            PlayedGame.OneMove.Replace("destroy a 3", "destroy a 99", StringComparison.Ordinal), BoosterInfo.Of(BoosterType.LINE));
        CustomBombPiece[] bombs = [new(CustomColorIndex.YELLOW), new(CustomColorIndex.YELLOW)];
        for (var i = 0; i < bombs.Length; i++) game.Session.GetTile(2 + i, 0)!.SetEntity(bombs[i]);
        game.WinOneMove();
        game.Until(() => !TutorialPopup.IsProcessingTutorial);
        game.Drag(game.Session.GetTile(2, 0)!, game.Session.GetTile(3, 0)!);
        Assert.That(game.Session.IsWaiting(), Is.False, "the first move is still running");
        // Doesn't count special pieces on the board, because new pieces may create others first.
        Assert.That(game.Until(() => Wallet.GetItemCount("liner") == 0));
        Assert.That((game.Session.GetAllowedMove(), game.Session.Tiles.Count(tile => bombs.Any(tile.HasEntity))), Is.EqualTo((1, 0)));
    }

    [Test]
    public void A_booster_used_just_before_the_tutorial_is_left_hits_the_board()
    {
        Wallet.Gain("rainbow", 1, "test");
        _game.OpenTutorial(7, BoosterInfo.Of(BoosterType.RAINBOW));
        _game.Click("Hammer");
        _game.Until(() => TutorialPopup.GetCurrentTutorialInfo()?.ContinueTrigger == TutorialTrigger.USE_BOOSTER);
        var target = _game.Session.GetTile(4, 4)!;
        var piece = target.Piece!;
        _game.Click(target);
        _game.PressEscape();
        Assert.That(_game.Until(() => Wallet.GetItemCount("rainbow") == 0), "the booster to start with is added");
        Assert.That(piece.MatchState, Is.EqualTo(MatchState.DESTROYED));
    }

    [Test]
    public void A_free_booster_stays_free_until_the_tutorial_has_ended()
    {
        Wallet.Gain("rainbow", 1, "test");
        BoosterInfo.Of(BoosterType.RAINBOW).AddInfiniteTime(minutes: 1);
        Assert.That(_game.OpenTutorial(21, BoosterInfo.Of(BoosterType.RAINBOW)));
        _game.World.GetSingleton<DeviceClock>().TimeDiff += 2 * 60;
        _game.Click(Vector2.Zero);
        Assert.That(_game.Until(() => _game.Session.GetEntityCount(EntityIndex.RAINBOW_PIECE) == 1));
        Assert.That(Wallet.GetItemCount("rainbow"), Is.EqualTo(1));
    }

    [Test]
    public void Closing_the_window_during_a_tutorial_costs_nothing()
    {
        Wallet.Gain("rainbow", 1, "test");
        Assert.That(_game.OpenTutorial(21, BoosterInfo.Of(BoosterType.RAINBOW)));
        _game.World.App.Quit();
        Assert.That((Wallet.GetItemCount("rainbow"), HeartManager.GetHeart()), Is.EqualTo((1, 5)));
    }

    [TestCase("CLICK_SKIP", "Skip", "end of 1")]
    [TestCase("CLICK_CONTINUE", "OK", "end of 1, begin of 2, end of 2")]
    public void Skipping_a_tutorial_finishes_it(string trigger, string button, string expected)
    {
        using var game = StartTutorial($$"""{"continueTrigger":"{{trigger}}","description":"Hello!"},{"description":"There is more."}""");
        var calls = new List<string>();
        var steps = TutorialManager.Tutorials[0].InfoList;
        steps[0].OnPhaseExit = () => calls.Add("end of 1");
        (steps[1].OnPhaseEnter, steps[1].OnPhaseExit) = (() => calls.Add("begin of 2"), () => calls.Add("end of 2"));
        game.Press(button);
        if (game.Until(() => TutorialPopup.GetCurrentTutorialInfo() == steps[1], 60)) game.Press(button);
        Assert.That(game.UntilReady() && TutorialManager.DidTutorialCleared(TutorialManager.Tutorials[0]));
        Assert.That(string.Join(", ", calls), Is.EqualTo(expected));
    }

    [Test]
    public void A_tutorial_step_can_wait_for_a_click_on_a_cell()
    {
        using var game = StartTutorial("""
            {
                "continueTrigger": "SWITCH_READY", "animType": "HandClick", "animPosition": { "x": 1, "y": 1 },
                "boardMaskType": "Interactable", "boardMaskCoordinates": "/1"
            }
            """);
        game.Click(game.Session.GetTile(2, 1)!);
        game.Step(60);
        Assert.That(TutorialPopup.IsProcessingTutorial);
        game.Click(game.Session.GetTile(1, 1)!);
        Assert.That(game.UntilReady() && TutorialManager.DidTutorialCleared(TutorialManager.Tutorials[0]));
    }

    [Test]
    public void The_hand_can_point_at_any_position()
    {
        using var game = StartTutorial("""{"description":"Hello!"},{"description":"Look there!"}""");
        var (step, place) = (TutorialManager.Tutorials[0].InfoList[1], new Vector2(1.5f, -2));
        step.AnimRootPos = place;
        game.Press("OK");
        Assert.That(game.Until(() => TutorialPopup.GetCurrentTutorialInfo() == step));
        game.Step(30); // waits until the first step has disappeared
        Assert.That(Vector2.Distance(PopupManager.CurrentPopup!.Thing.FindBelow<TutorialHand>()!.Thing.Child("Picture")!.WorldPosition, place),
            Is.LessThan(0.3f));
    }

    [TestCase(""" "animType":"ArrowMoveDown","animPosition":{"x":1,"y":1},"boardMaskType":"NotInteractable","boardMaskCoordinates":"/1" """, true)]
    [TestCase(""" "animType":"HandClick","animPosition":{"x":1,"y":1} """, true)]
    [TestCase(""" "animType":"ArrowMoveDown","animBoosterType":"BOMB" """, false, Description = "this booster isn't offered in a level")]
    [TestCase(""" "animType":"ArrowMoveDown","animBoosterType":"HAMMER" """, true)]
    [TestCase(""" "animType":"None","animBoosterType":"HAMMER" """, false)]
    public void The_hand_points_at_the_highlighted_thing(string hint, bool isSeen)
    {
        using var game = StartTutorial($$"""{"description":"Look!",{{hint}}}""");
        var hand = PopupManager.CurrentPopup!.Thing.FindBelow<TutorialHand>()!.Thing.Child("Picture")!.Find<Opacity>()!;
        Assert.That(game.Until(() => hand.Value > 0.5f, 60), Is.EqualTo(isSeen));
        game.Press("OK");
        Assert.That(game.UntilReady() && TutorialManager.DidTutorialCleared(TutorialManager.Tutorials[0]));
    }

    [Test]
    public void A_step_that_ends_with_a_click_also_ends_with_the_shown_move()
    {
        using var game = StartTutorial("""
            {
                "continueTrigger": "CLICK_CONTINUE", "description": "Try it!", "animType": "HandMoveUp", "animPosition": { "x": 1, "y": 0 },
                "boardMaskType": "Interactable", "boardMaskCoordinates": "1/1"
            }
            """);
        var moves = game.Session.GetAllowedMove();
        game.WinOneMove();
        Assert.That(game.Until(() => game.Session.GetAllowedMove() == moves - 1, 60));
    }

    [Test]
    public void A_level_won_by_a_tutorial_move_ends_after_the_tutorial()
    {
        using var game = StartTutorial(MoveUpStep + """, { "description": "There is more." }""");
        game.WinOneMove();
        Assert.That(game.Until(() => GameScreen.Popup == nameof(ClearPopup)));
    }

    [TestCase("Interactable", false)]
    [TestCase("NotInteractable", true)]
    public void Selecting_a_booster_ends_the_step_that_asks_for_it(string maskType, bool continues)
    {
        using var game = StartTutorial(
            $$"""{"continueTrigger":"CLICK_SKIP","description":"Hello!","boosterMasks":[{"maskType":"{{maskType}}","boosterType":"HAMMER"}]}""",
            () =>
            {
                PlayerInfo.Clear(20);
                Wallet.Gain("hammer", 1, "test");
            });
        game.Click("Hammer");
        game.Step(60);
        var isSelected = game.World.Scenes.Active.Root.FindBelow<BoosterHolder>()!.Selected is not null; // the end of the tutorial deselects the booster
        Assert.That((isSelected, TutorialPopup.IsProcessingTutorial), Is.EqualTo((continues, continues)));
    }

    [Test]
    public void A_double_click_ends_only_one_step()
    {
        using var game = StartTutorial("""{"description":"Hello!"},""" + MoveUpStep.Replace("Try it!", "", StringComparison.Ordinal));
        var secondStep = TutorialManager.Tutorials[0].InfoList[1];
        game.Click(game.Session.GetTile(1, 1)!);
        Assert.That(game.Until(() => TutorialPopup.GetCurrentTutorialInfo() == secondStep, 5));
        game.Click(game.Session.GetTile(1, 1)!);
        game.Step(30);
        Assert.That(TutorialPopup.GetCurrentTutorialInfo(), Is.SameAs(secondStep));
    }

    private static PlayedGame StartTutorial(string steps, Action? before = null, string level = PlayedGame.OneMove, params IReadOnlyList<BoosterInfo> boosters)
    {
        var game = new PlayedGame(level);
        before?.Invoke();
        var tutorials = $$"""{"tutorialDataList":[{"levelIndex":1,"type":"PLAY","infoList":[{{steps}}]}]}""";
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            [LevelFiles.Folder + "TutorialDataMaster"] = System.Text.Encoding.UTF8.GetBytes(tutorials),
        }).WithFallback(Resources.Current);
        Assert.That(game.OpenTutorial(1, boosters));
        return game;
    }

    // Whether the whole text of the current step fits into its box.
    private static bool CanBeRead() => TutorialPopup.GetCurrentTutorialInfo() is null
        || PopupManager.CurrentPopup!.Thing.FindAllBelow<TutorialBox>().TrueForAll(box =>
            box.Thing.Child("Text")! is var text && text.Find<Label>()!.Extent.Y <= text.Box!.Size.Y);

    private void AddTutorialPlayer() => _game.World.Scenes.Active.Root.Add(new Thing("TutorialPlayer", new TutorialPlayer()));
}
