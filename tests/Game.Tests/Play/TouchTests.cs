namespace Custom.Tests.Play;

public sealed class TouchTests
{
    private const string Board = "moves: 9\ngoal: destroy a 99\ncolors: c d e f\n\nboard:\n++++\ncdcd\naea#\neacf\n";

    /// <summary>Two sections of nine rows. The first one is complete after one move, and nothing falls into the second.</summary>
    private static readonly string TallBoard = Board
        .Replace("colors", """setting: CAMERA cameraDetailDatas=[{"x":{"max":3},"y":{"max":8},"missionDatas":[{"missionIndex":3,"entityData":"a"}]},"""
            + """{"x":{"max":3},"y":{"min":9,"max":17}}]""" + "\ncolors")
        .Replace("++++\n", "++++\nccdc\n" + string.Concat(Enumerable.Repeat("efef\ncdcd\n", 6)) + "efef\n####\n");

    private PlayedGame _game;

    private Tile this[int x, int y] => _game.Session.GetTile(x, y)!;

    private bool IsPlaying => _game.Session.GetCurrentStateIndex() != GameStateIndex.READY || _game.Session.GetAllowedMove() < 9;

    [SetUp]
    public void Open()
    {
        _game = new(Board);
        PlayerInfo.Clear(20); // unlocks all boosters
        _game.Open(1);
        _game.UntilReady();
    }

    [TearDown]
    public void Close() => _game.Dispose();

    [TestCase(false)]
    [TestCase(true, Description = "another piece was selected before")]
    public void Two_clicks_make_a_move(bool clicksElsewhereBefore)
    {
        if (clicksElsewhereBefore) _game.Click(this[3, 0]);
        _game.Click(this[1, 0]);
        Assert.That(Count("SelectBlock"), Is.EqualTo(1));
        _game.Click(this[1, 1]);
        Assert.That((Count("SelectBlock"), IsPlaying || _game.Until(() => IsPlaying, 60)), Is.EqualTo((0, true)));
    }

    [TestCase(false)]
    [TestCase(true, Description = "a piece is still falling")]
    public void Arrow_keys_and_Enter_make_a_move(bool isEarly)
    {
        while (_game.Session.GetCurrentStateIndex() == GameStateIndex.READY && CursorCell() is not (1, 0))
            Press(Count("KeyCursor") == 0 || CursorCell().X < 1 ? Key.Right : CursorCell().X > 1 ? Key.Left : Key.Down);
        if (isEarly)
        {
            this[3, 0].Lock(); // as if a piece were still falling: the keys must be remembered until it has landed
            _game.Session.PushState(GameStateIndex.PLAY, PlayGameState.WaitUpdate);
        }

        Press(Key.Enter);
        if (!isEarly) Assert.That((Count("SelectBlock"), IsPlaying), Is.EqualTo((1, false)));
        Press(Key.Up);
        if (isEarly) this[3, 0].Unlock();
        Assert.That(_game.Until(() => _game.Session.GetAllowedMove() == 8, 60));
        _game.UntilReady();
        _game.Click(this[0, 0]);
        Assert.That(Count("KeyCursor"), Is.Zero, "a click hides the cursor");

        (int X, int Y) CursorCell() => VelModule.TWPool.Pool.GetUsingItems("KeyCursor") is [var frame, ..]
            && _game.Session.Tiles.Find(tile => Vector2.Distance(_game.View.GetTileView(tile)!.Thing.WorldPosition, frame.WorldPosition) < 0.1f) is { } tile
                ? (tile.X, tile.Y)
                : (-1, -1);
    }

    [TestCase(false)]
    [TestCase(true)]
    public void A_booster_can_be_used_with_the_keyboard(bool hasSelectedPiece)
    {
        foreach (var key in hasSelectedPiece ? [Key.Enter, Key.Enter, Key.Tab] : (Key[])[Key.Tab]) Press(key);
        var boosters = _game.World.Scenes.Active.Root.FindBelow<BoosterHolder>()!;
        Assert.That(boosters.Thing.FindAllBelow<Image>().Select(image => image.Thing.Name), Has.Member("Focus"));
        foreach (var key in (Key[])[Key.Enter, Key.Up, Key.Enter]) Press(key);
        Assert.That(_game.Until(() => IsPlaying, 120));
        Assert.That(_game.Session.GetAllowedMove(), Is.EqualTo(9), "the hammer costs no move");
    }

    [Test]
    public void Only_the_frame_of_the_focused_booster_is_lit()
    {
        foreach (var key in (Key[])[Key.Tab, Key.Enter, Key.Right]) Press(key);
        var screen = _game.World.Scenes.Active.Root;
        var frame = screen.FindBelow<BoosterHolder>()!.GetButton(BoosterType.SWITCH)!.Child("Focus")!;
        var openings = screen.FindAllBelow<Mask>().Where(mask => mask.Shape == frame.Find<Image>()!.Picture);
        Assert.That(openings.Select(mask => Vector2.Distance(mask.Thing.WorldPosition, frame.WorldPosition)), Is.EqualTo([0]).Within(0.001f));
    }

    [Test]
    public void Focus_returns_to_the_booster_after_its_purchase_popup()
    {
        Wallet.Use("swap", 2, "test");
        foreach (var key in (Key[])[Key.Tab, Key.Tab, Key.Enter]) Press(key);
        _game.Step(60);
        Assert.That(GameScreen.Popup, Is.EqualTo(nameof(BoosterPurchasePopup)));
        Press(Key.Escape);
        _game.Step(60);
        Assert.That(_game.World.Scenes.Active.Root.FindBelow<BoosterHolder>()!.GetButton(BoosterType.SWITCH)!.Child("Focus"), Is.Not.Null);
    }

    [TestCase(EntityIndex.RAINBOW_PIECE, 1)]
    [TestCase(EntityIndex.TREASURE_PIECE, 1)]
    [TestCase(EntityIndex.FIXED_BLOCKER_PIECE, 0)]
    public void Only_pieces_that_can_be_swapped_can_be_selected(EntityIndex piece, int marks)
    {
        this[1, 0].AddOrUpdateEntity(_game.Session.CreateEntity(piece)!);
        _game.Click(this[1, 0]);
        Assert.That(Count("SelectBlock"), Is.EqualTo(marks));
    }

    [Test]
    public void A_fast_drag_beyond_the_board_swaps_with_the_neighbor_in_its_direction()
    {
        var place = _game.View.GetTileView(this[1, 0])!.Thing.WorldPosition;
        _game.World.Input.ReportDown(place);
        _game.World.Input.ReportMove(place + new Vector2(0, 20));
        Assert.That(_game.Until(() => IsPlaying, 60));
    }

    [Test]
    public void Dragging_a_piece_against_an_obstacle_costs_no_move()
    {
        var piece = _game.View.GetTileView(this[3, 0])!.EntityViews[^1].Thing;
        _game.Drag(this[3, 0], this[3, 1]);
        _game.Step(5);
        Assert.That((piece.Position.X, piece.Position.Y > 0, _game.PlayedSounds.Contains("block_miss")), Is.EqualTo((0, true, true)));
        _game.Step(60);
        Assert.That((piece.Position, IsPlaying), Is.EqualTo((Vector2.Zero, false)));
    }

    [Test]
    public void A_press_selects_in_the_same_frame_and_a_second_click_deselects()
    {
        _game.World.Input.ReportDown(_game.View.GetTileView(this[0, 0])!.Thing.WorldPosition);
        _game.World.Step();
        Assert.That(Count("SelectBlock"), Is.EqualTo(1));
        _game.World.Input.ReportUp(_game.World.Input.Pointer);
        _game.World.Step();
        Assert.That(Count("SelectBlock"), Is.EqualTo(1), "the piece stays selected");
        _game.Click(this[0, 0]);
        Assert.That((Count("SelectBlock"), IsPlaying), Is.EqualTo((0, false)));
    }

    [TestCase(0)]
    [TestCase(1, TestName = "A booster hits the pressed tile even if the pointer moves away")]
    public void A_booster_hits_its_target_despite_further_input(int distance)
    {
        var (target, piece) = (this[0, 0], this[0, 0].Piece);
        _game.Click("Hammer");
        _game.Drag(target, this[0, distance]);
        for (var i = 0; i < 5; i++)
        {
            _game.Click("Hammer");
            _game.Click(this[2, 1]);
            _game.Drag(this[1, 0], this[1, 1]);
        }

        Assert.That(_game.Until(() => target.Piece != piece, 120), "the hammer has hit");
        Assert.That((Wallet.GetItemCount("hammer"), _game.Session.GetAllowedMove()), Is.EqualTo((2, 9)));
    }

    [Test]
    public void A_booster_that_would_hit_nothing_is_not_used_up()
    {
        this[0, 0].AddOrUpdateEntity(new TreasurePiece());
        _game.Click("Hammer");
        _game.Click(this[0, 0]);
        Assert.That((Wallet.GetItemCount("hammer"), _game.PlayedSounds.Contains("block_miss")), Is.EqualTo((3, true)));
        _game.Click(this[1, 0]);
        Assert.That(_game.Until(() => _game.PlayedSounds.Contains("hammer_use"), 120), "the booster is still selected");
        Assert.That(Wallet.GetItemCount("hammer"), Is.EqualTo(2));
    }

    [Test]
    public void A_click_on_an_invalid_target_deselects_the_booster()
    {
        var boosters = _game.World.Scenes.Active.Root.FindBelow<BoosterHolder>()!;
        foreach (var touch in (Action[])
        [
            () => _game.Click("Cogwheel"), // a click outside the board
            () => _game.Click(this[0, 3]), // a click on a tile that creates pieces
            _game.PressEscape,
        ])
        {
            _game.Click("Hammer");
            Assert.That(boosters.Selected, Is.Not.Null);
            touch();
            Assert.That(boosters.Selected, Is.Null);
        }
        Assert.That(_game.World.Scenes.Active.Root.FindBelow<SettingPlaySceneHandler>()!.IsSettingOn, Is.False);
    }

    [Test]
    public void The_keyboard_cursor_is_hidden_while_the_menu_is_open()
    {
        Press(Key.Right);
        var frame = Pool.GetUsingItems("KeyCursor").Single();
        foreach (var isSeen in (bool[])[false, true])
        {
            Press(Key.Escape);
            Assert.That(frame.Active, Is.EqualTo(isSeen));
        }
        _game.Session.PushState(GameStateIndex.SUCCESS, false);
        Assert.That(_game.Until(() => Count("KeyCursor") == 0, 60), "the cursor disappears when the level is won");
    }

    [Test]
    public void Boosters_cannot_be_used_while_two_bombs_merge()
    {
        foreach (var x in (int[])[0, 1]) this[x, 2].SetEntity(new CustomBombPiece(new(x)));
        _game.Drag(this[0, 2], this[1, 2]);
        _game.Click("Hammer");
        _game.Click(this[3, 0]);
        Assert.That((_game.Session.IsWaiting(), Wallet.GetItemCount("hammer")), Is.EqualTo((false, 3)));
    }

    [Test]
    public void A_booster_is_not_used_up_when_its_level_is_left_during_the_animation()
    {
        _game.Click("Hammer");
        _game.Click(this[0, 0]);
        Assert.That(_game.View.CameraOffset.Child("Hammer"), Is.Not.Null);
        _game.Open(1);
        _game.World.Step();
        Assert.That(_game.View.CameraOffset.Child("Hammer"), Is.Null);
        _game.Step(60);
        Assert.That((_game.PlayedSounds.Contains("hammer_use"), Wallet.GetItemCount("hammer")), Is.EqualTo((false, 3)));
        _game.UntilReady();
        _game.Click("Hammer");
        Assert.That(_game.World.Scenes.Active.Root.FindBelow<BoosterHolder>()!.Selected, Is.Not.Null);
    }

    [Test]
    public void A_switch_booster_swaps_neighbors_that_make_no_match()
    {
        var (first, second) = (this[0, 0].Piece, this[0, 1].Piece);
        _game.Click("Swap");
        _game.Click(this[0, 0]);
        Assert.That(Count("SwitchTarget"), Is.EqualTo(2), "above and to the right");
        _game.Click(this[0, 1]);
        Assert.That(_game.Until(() => this[0, 1].Piece == first && this[0, 0].Piece == second, 120));
        Assert.That((Wallet.GetItemCount("swap"), _game.Session.GetAllowedMove()), Is.EqualTo((1, 9)));
    }

    [Test]
    public void A_switch_booster_is_not_used_up_on_two_equal_pieces()
    {
        this[0, 0].AddOrUpdateEntity(this[0, 1].Piece!.Clone());
        _game.Click("Swap");
        _game.Drag(this[0, 0], this[0, 1]);
        _game.Step(Clock.Rate);
        Assert.That(Wallet.GetItemCount("swap"), Is.EqualTo(2));
        _game.Drag(this[0, 1], this[1, 1]);
        Assert.That(_game.Until(() => Wallet.GetItemCount("swap") == 1, 120), "the booster is still selected");
    }

    [Test]
    public void Pieces_return_to_their_exact_positions_after_a_hint()
    {
        var pieces = _game.Session.PlayingTiles.FindAll(tile => tile.Piece is not null).ConvertAll(tile => _game.View.GetTileView(tile)!.EntityViews[^1].Thing);
        var before = pieces.ConvertAll(piece => (piece.Position, piece.Scale, piece.Angle));
        _game.Step(400); // waits for the hint, which appears after five seconds
        Assert.That(pieces.ConvertAll(piece => (piece.Position, piece.Scale, piece.Angle)), Is.Not.EqualTo(before), "the hint moves the pieces");
        Assert.That(Enumerable.Range(0, Clock.Rate).Count(_ => HasMoved()), Is.InRange(10, 20),
            "a hint may run for long, so only some frames of a second need drawing");
        _game.World.Input.ReportDown(_game.View.GetTileView(this[3, 0])!.Thing.WorldPosition);
        _game.World.Step();
        Assert.That(pieces.ConvertAll(piece => (piece.Position, piece.Scale, piece.Angle)), Is.EqualTo(before));

        bool HasMoved()
        {
            var last = pieces.ConvertAll(piece => (piece.Position, piece.Scale, piece.Angle));
            _game.World.Step();
            return !pieces.ConvertAll(piece => (piece.Position, piece.Scale, piece.Angle)).SequenceEqual(last);
        }
    }

    [TestCase(0, TestName = "A swipe while the turn ends")]
    [TestCase(30, TestName = "A piece held until the turn has ended")]
    public void A_swipe_made_while_the_turn_ends_is_applied_afterwards(int framesHeld)
    {
        _game.Session.PushState(GameStateIndex.AFTER_PLAY);
        var (from, to) = (_game.View.GetTileView(this[1, 0])!.Thing.WorldPosition, _game.View.GetTileView(this[1, 1])!.Thing.WorldPosition);
        _game.World.Input.ReportDown(from);
        for (var frame = 0; frame < framesHeld; frame++) _game.World.Step();
        _game.World.Input.ReportMove(to);
        _game.World.Input.ReportUp(to);
        Assert.That(_game.Until(() => _game.Session.GetAllowedMove() == 8, 60));
    }

    [Test]
    public void A_swipe_waits_until_all_pieces_have_fallen()
    {
        this[3, 0].Lock(); // as if a piece were still moving
        _game.Session.PushState(GameStateIndex.PLAY, PlayGameState.WaitUpdate);
        _game.Drag(this[1, 0], this[1, 1]);
        _game.Step(2 * Clock.Rate);
        Assert.That((_game.Session.GetCurrentStateIndex(), _game.Session.GetAllowedMove()), Is.EqualTo((GameStateIndex.PLAY, 9)));
        this[3, 0].Unlock();
        Assert.That(_game.Until(() => _game.Session.GetAllowedMove() == 8, 60));
    }

    [TestCase(false)]
    [TestCase(true, Description = "a piece is still falling")]
    public void A_swipe_outside_the_open_settings_only_closes_them(bool isEarly)
    {
        if (isEarly)
        {
            this[3, 0].Lock();
            _game.Session.PushState(GameStateIndex.PLAY, PlayGameState.WaitUpdate);
        }

        _game.Click("Cogwheel");
        _game.Drag(this[1, 0], this[1, 1]);
        if (isEarly) this[3, 0].Unlock();
        _game.Step(2 * Clock.Rate);
        Assert.That((_game.World.Scenes.Active.Root.FindBelow<SettingPlaySceneHandler>()!.IsSettingOn, IsPlaying), Is.EqualTo((false, false)));
    }

    [Test]
    public void An_early_click_only_selects_a_piece_even_if_the_pointer_has_moved_since()
    {
        this[3, 0].Lock(); // as if a piece were still falling
        _game.Session.PushState(GameStateIndex.PLAY, PlayGameState.WaitUpdate);
        _game.Click(this[1, 0]);
        _game.World.Input.ReportMove(_game.View.GetTileView(this[1, 1])!.Thing.WorldPosition);
        _game.Step();
        this[3, 0].Unlock();
        _game.Step(Clock.Rate);
        Assert.That((_game.Session.GetAllowedMove(), Count("SelectBlock")), Is.EqualTo((9, 1)));
    }

    [TestCase(false, TestName = "A swipe during a failed swap is applied once afterwards")]
    [TestCase(true, TestName = "A swipe while two bombs merge is applied to the same pieces")]
    public void A_swipe_made_during_the_last_move_is_applied_once(bool areBombs)
    {
        if (areBombs) foreach (var x in (int[])[0, 1]) this[x, 2].SetEntity(new CustomBombPiece(new(x)));
        _game.Drag(this[0, 2], this[1, 2]);
        _game.Drag(this[1, 0], this[1, 1]);
        Assert.That(_game.Session.IsWaiting(), Is.False, "the first move is still running");
        _game.Step(5 * Clock.Rate);
        Assert.That((_game.Session.IsWaiting(), _game.Session.GetAllowedMove()), Is.EqualTo((true, 8)));
    }

    [Test]
    public void A_swipe_that_begins_while_an_early_one_is_applied_follows_it()
    {
        SwipeEarly();
        var frames = 0;
        for (; Swaps() == 0; frames++) _game.Step();
        Close();
        Open();
        SwipeEarly();
        _game.Step(frames - 1);
        _game.World.Input.ReportDown(_game.View.GetTileView(this[2, 0])!.Thing.WorldPosition);
        _game.Step();
        Assert.That(Swaps(), Is.EqualTo(1), "the early swipe is applied in the frame of the press");
        var target = _game.View.GetTileView(this[3, 0])!.Thing.WorldPosition;
        _game.World.Input.ReportMove(target);
        _game.World.Input.ReportUp(target);
        Assert.That(_game.Until(() => Swaps() == 2, 120));

        int Swaps() => _game.PlayedSounds.Count(sound => sound == "block_change");

        void SwipeEarly()
        {
            this[3, 0].Lock(); // as if a piece were still falling
            _game.Session.PushState(GameStateIndex.PLAY, PlayGameState.WaitUpdate);
            _game.Drag(this[0, 0], this[0, 1]); // makes no match, so that everything stays in place
            this[3, 0].Unlock();
        }
    }

    [TestCase(6)]
    [TestCase(200, Description = "the button is held until the board rests")]
    public void A_click_while_the_board_scrolls_only_selects_a_piece(int framesHeld)
    {
        OpenTallBoard();
        var start = _game.View.CameraOffset.Position;
        _game.Drag(this[1, 0], this[1, 1]);
        Assert.That(_game.Until(() => Vector2.Distance(_game.View.CameraOffset.Position, start) > 7 * _game.View.TileSize.Y, 600));
        _game.World.Input.ReportDown(_game.View.GetTileView(this[1, 12])!.Thing.WorldPosition);
        _game.Step(framesHeld);
        _game.World.Input.ReportUp(_game.World.Input.Pointer);
        _game.Step(Clock.Rate);
        Assert.That((_game.PlayedSounds.Count(sound => sound == "block_change"), Count("SelectBlock")), Is.EqualTo((1, 1)), "only the first swap");
    }

    [Test]
    public void The_cursor_disappears_when_the_board_scrolls_and_Enter_brings_it_back()
    {
        OpenTallBoard();
        Press(Key.Right);
        _game.Session.HandleUserInput([this[1, 0], this[1, 1]]);
        Assert.That(_game.Until(() => _game.View.CanSee(this[1, 12]) && _game.Session.IsPlayersTurn()));
        Assert.That(Pool.GetUsingItems("KeyCursor").Single().Active, Is.False, "it would lie beside the board");
        Press(Key.Enter);
        var cursor = Pool.GetUsingItems("KeyCursor").Single();
        Assert.That((cursor.Active, _game.Session.PlayingTiles.Exists(tile => _game.View.GetTilePosition(tile) == cursor.Position)), Is.EqualTo((true, true)));
    }

    [Test]
    public void A_hint_moves_the_piece_towards_its_match()
    {
        var piece = _game.View.GetTileView(this[1, 0])!.EntityViews[^1].Thing; // this piece must move up to make a row
        _game.Until(() => piece.Position != Vector2.Zero, 400);
        Assert.That(piece.Position.Y, Is.Positive);
    }

    private void OpenTallBoard()
    {
        _game.Dispose();
        _game = new(TallBoard);
        _game.Open(1);
        _game.UntilReady();
    }

    private void Press(Key key)
    {
        _game.World.Input.ReportKeyDown(key);
        _game.World.Input.ReportKeyUp(key);
        _game.Step(3);
    }

    private static int Count(string effect) => Pool.GetUsingItems(effect).Count;
}
