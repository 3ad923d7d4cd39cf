namespace Custom.Tests.Board;

/// <summary>Whole levels with the real views.</summary>
[NonParallelizable]
public sealed class PlayTests
{
    private const int Levels = 200;
    private const int Moves = 6;

    /// <summary>The boards contain only fruits, because the random numbers of other pieces depend on the timing of animations.</summary>
    [Test]
    public void The_same_moves_lead_to_the_same_boards_with_and_without_the_view()
    {
        for (var seed = 0; seed < Levels / 4; seed++)
        {
            var board = DrawBoard(new(seed), onlyFruits: true);
            using var level = new Level(board, seed, Moves);
            using var withoutView = new PlayGameController(Level.Game(seed), null, seed);
            Level.Load(withoutView, board, Moves);
            var random = new Random(seed);
            for (var move = 0; move <= Moves; move++)
            {
                Assert.That(level.Settle() && withoutView.Settle());
                Assert.That(TextBoard.Print(level.Session), Is.EqualTo(TextBoard.Print(withoutView)), $"seed {seed}, move {move}");
                if (DrawMove(withoutView, random) is not { } tiles) break;
                withoutView.HandleUserInput(tiles);
                level.Session.HandleUserInput(Array.ConvertAll(tiles, tile => level.Session.Tiles[tile.Index]));
            }
        }
    }

    // With a view, its animations delay some of the hits. Without a view, the obstacle takes all of them at the same time.
    [TestCase("f b c d e/b c d a e/#5 -a a e f/b c d b a", 3, 2, Direction.DOWN, 3, TestName = "An obstacle hit by a match and by the line that it triggers")]
    [TestCase("f b c d e/b c d a e/#5 a a e f/b c d b a", 3, 2, Direction.DOWN, 4, TestName = "An obstacle hit by a match")]
    [TestCase("b #5 b/a c d/d % b", 1, 0, Direction.RIGHT, 3, TestName = "An obstacle hit by the beams of a rainbow")]
    [TestCase("a a b =ANY5d c/c d a b b", 2, 0, Direction.UP, 3, TestName = "A rope hit by two matches")]
    [TestCase("a a b ABSORB5 c/c d a b b", 2, 0, Direction.UP, 3, TestName = "An ice pop hit by two matches")]
    [TestCase("a a b =CAGE5CAPTIVE c/c d a b b", 2, 0, Direction.UP, 4, TestName = "Slime hit by two matches takes one hit per frame")]
    public void An_obstacle_takes_the_same_damage_with_and_without_the_view(string board, int x, int y, Direction direction, int hitsLeft)
    {
        using var level = new Level(board);
        using var withoutView = new PlayGameController(Level.Game(1), null, 1);
        Level.Load(withoutView, board, moves: 20);
        Assert.That(level.Settle() && withoutView.Settle());
        level.Swap(x, y, direction);
        var tile = withoutView.GetTile(x, y)!;
        withoutView.HandleUserInput([tile, tile.Next(direction)!]);
        Assert.That(level.Settle() && withoutView.Settle());
        Assert.That((HitsLeft(level.Session), HitsLeft(withoutView)), Is.EqualTo((hitsLeft, hitsLeft)));

        static int HitsLeft(PlayGameController session) =>
            session.Tiles.SelectMany(tile => tile.Entities.ToArray()).OfType<IDurability>().Single().Durability;
    }

    [Test]
    public void A_juice_car_filled_by_the_last_move_still_wins()
    {
        using var level = Level.Of("moves: 1\ngoal: destroy CANNON 1\ncolors: a b c d e\n\nboard:\n"
            + "+ + + + +\nd . d e e\na CANNONa3 c c d\na a b e c\nb e a d e\nd d e e d", seed: 1);
        Assert.That(level.Settle());
        level.Swap(2, 1, Direction.UP);
        Assert.That(level.Until(() => level.Session.GetCurrentStateIndex() is GameStateIndex.SUCCESS or GameStateIndex.FAIL, 600));
        Assert.That(level.Session.GetCurrentStateIndex(), Is.EqualTo(GameStateIndex.SUCCESS));
    }

    [Test]
    public void The_view_matches_the_board_after_every_move()
    {
        for (var seed = 0; seed < Levels / 4; seed++)
        {
            var random = new Random(seed);
            using var level = new Level(DrawBoard(random), seed, Moves);
            do
            {
                Assert.That(level.Settle());
                level.AssertPicturesMatch($"seed {seed}, {level.Session.GetAllowedMove()} moves left");
            }
            while (DrawMove(level.Session, random) is { } tiles && level.Session.HandleUserInput(tiles));
            Assert.That(level.TakeErrors(), Is.Empty, $"seed {seed}");
        }
    }

    [TestCase("? ? ./CHEST ? ./. . .", typeof(TreasurePiece), TestName = "A large piece keeps its view")]
    [TestCase("a b/EATERa c/. d", typeof(LinePiece), TestName = "The view of an eaten piece doesn't move with the new piece")]
    public void Views_stay_with_their_pieces(string board, Type landed)
    {
        using var level = new Level(board);
        level.Step(120);
        Assert.That(level.Session.GetTile(0, 0)!.Piece, Is.InstanceOf(landed));
        level.AssertPicturesMatch("after the fall");
    }

    [TestCase("e FILLERa>> cOUT d", TestName = "A jar doesn't take along the fruit that it has just collected")]
    [TestCase("e #GROUP4>> cOUT #GROUP4", TestName = "Buttons are tied when they meet")]
    public void Pieces_on_a_conveyor_are_drawn_correctly(string row)
    {
        using var level = Level.Of($"""
            moves: 5
            symbol: OUT = >> type=END input=LEFT output=RIGHT
            goal: destroy a 99

            board:
            + + + +
            d a d e
            b b c b
            {row}
            """, seed: 1);
        Assert.That(level.Settle());
        level.Swap(2, 1, Direction.RIGHT);
        Assert.That(level.Settle());
        Assert.That(level.Session.GetTile(2, 0)!.Piece, Is.Not.InstanceOf<NormalPiece>());
        level.AssertPicturesMatch("after the ride");
    }

    [Test]
    public void A_fixed_lock_stays_in_its_place_during_a_swap()
    {
        using var level = new Level("=FALLSa b/c d");
        InteractionHelper.SwapAsync(level.Session, level.Session.GetTile(0, 1)!, level.Session.GetTile(0, 0)!, SwapReason.USER_INPUT).Forget();
        level.AssertPicturesMatch("after the swap");
    }

    [Test]
    public void A_fruit_swapped_with_a_treasure_remains_visible()
    {
        using var level = new Level("a b/TREASURE c/d e");
        Assert.That(level.Settle());
        level.Session.UseAbility(new SwitchAbility(), [level.Session.GetTile(0, 1)!, level.Session.GetTile(1, 1)!]);
        level.AssertPicturesMatch("after the change");
        Assert.That(level.Session.GetTile(1, 1)!.Piece, Is.InstanceOf<TreasurePiece>());
    }

    [Test]
    public void A_bubble_is_redrawn_when_its_piece_is_replaced()
    {
        using var level = new Level("a b/@a c");
        Assert.That(level.Settle());
        level.Session.GetTile(0, 0)!.Convert(level.Session, new RainbowPiece()).Forget();
        level.AssertPicturesMatch("after the change");
        var bubble = level.View.GetEntityViews(EntityIndex.DURABLE_COVER).Single();
        Assert.That(bubble.Thing.FindAllBelow<Sprite>().First().Picture?.Name, Is.EqualTo("durable_cover_random"));
    }

    [Test]
    public void Pieces_thrown_onto_the_second_match_of_a_swap_are_removed_with_it()
    {
        using var level = Level.Of("""
            moves: 5
            setting: PIECE_SPREADER entity=#
            goal: destroy a 99
            colors: c d e f

            board:
            + + + + +
            c d e f c
            b b a . .
            a a b VOLCANO .
            """, seed: 1);
        for (var hit = 0; hit < 3; hit++)
        {
            Assert.That(level.Settle());
            level.Session.UseAbility(new HitOneTileAbility(hasSpread: false, HitType.ABILITY), [level.Session.GetTile(3, 0)!]);
        }

        Assert.That(level.Settle());
        level.Swap(2, 1, Direction.DOWN);
        Assert.That(level.Settle());
        level.AssertPicturesMatch("after the throw");
        Assert.That(level.Session.GetEntityCount(EntityIndex.FIXED_BLOCKER_PIECE), Is.EqualTo(2), "two of the four thrown pieces are left");
    }

    [Test]
    public void Every_level_ends_even_if_its_view_fails()
    {
        for (var seed = 0; seed < Levels; seed++)
        {
            var random = new Random(seed);
            using var level = new Level(DrawBoard(random), seed, Moves, view => UnreliableView.Create(view, seed));
            var leavesEarly = random.Next(4) == 0;
            while (true)
            {
                Assert.That(level.Settle(), $"seed {seed} settles");
                if (DrawMove(level.Session, random) is not { } tiles) break;
                level.Session.HandleUserInput(tiles);
                if (!leavesEarly || random.Next(3) > 0) continue;
                for (var frame = random.Next(60); frame > 0; frame--) level.Step();
                break;
            }

            level.Session.DestroySelf();
            level.View.ClearAll();
            for (var frame = 0; frame < 10; frame++) level.World.Step();
            Assert.That(Pool.GetUsingItems(), Is.Empty, $"seed {seed} leaves nothing behind");
            level.TakeErrors(); // removes the expected errors of the failing view
        }
    }

    // Returns a random board, either with holes or with at most one large piece. The first row below the creators contains only fruits.
    private static string DrawBoard(Random random, bool onlyFruits = false)
    {
        var (width, height) = (random.Next(4, 8), random.Next(4, 8));
        var hasHoles = random.Next(2) == 0;
        // No bubbles beside a large piece: it may fill their tile, and a bubble without a fruit has no color.
        var entities = Legend.Rows
            .Where(row => !row.Template.IsCreator() && !(hasHoles ? IsLarge(row) : row.Template.Index == EntityIndex.DURABLE_COVER)).ToList();
        string[] rows = [Row(() => "+"), Row(() => "?"), .. Enumerable.Range(1, height).Select(_ => Row(DrawCell))];
        return string.Join('/', rows);

        string Row(Func<string> draw) => string.Join(' ', Enumerable.Range(0, width).Select(_ => draw()));

        string DrawCell() => onlyFruits ? "?" : random.Next(20) switch
        {
            0 when hasHoles => TextBoard.Hole.ToString(),
            1 when hasHoles => TextBoard.Gap.ToString(),
            < 5 => DrawEntity(entities[random.Next(entities.Count)]),
            _ => "?",
        };

        string DrawEntity(LegendRow row)
        {
            if (IsLarge(row)) entities.RemoveAll(IsLarge);
            var text = row.Symbol + (row.Template is IColor ? "?" : "") + (row.Template.GetParameter() is IDurabilityParameter ? random.Next(1, 4) : "");
            return row.Template.Layer == Layer.PIECE ? text : row.Template.Layer > Layer.PIECE ? text + "?" : "?" + text;
        }

        static bool IsLarge(LegendRow row) => row.Template is IRect { Width: > 1 };
    }

    private static Tile[]? DrawMove(PlayGameController session, Random random)
    {
        if (session.GetCurrentStateIndex() != GameStateIndex.READY) return null;
        var moves = session.Initializer.InteractionStrategy.CreateInteractionInfos(session, null).ToList();
        return moves.Count == 0 ? null : Array.ConvertAll(moves[random.Next(moves.Count)].InputTiles, tile => session.Tiles[tile.Index]);
    }
}
