using Custom.Tests.Board;

namespace Custom.Tests.Abilities;

[NonParallelizable]
public sealed class BlastTests
{
    private const string Board = "abcdeabcd/cdeabcdea/eabcdeabc/bcdeabcde/deabcdeab/abcdeabcd/cdeabcdea/eabcdeabc/bcdeabcde";

    private static readonly Dictionary<string, Ability> Abilities = new()
    {
        ["line"] = new RemoveLineWithSpreadAbility(LineDirection.VERTICAL, new(0), includeCenter: true),
        ["line booster"] = new RemoveLineAbility(LineDirection.HORIZONTAL, includeCenter: true),
        // no colors are set for the next two abilities, because their animation doesn't need them
        ["cross"] = new RemoveCrossWithSpreadAbility(hitCenter: true, RemoveCrossWithSpreadAbility.DISPLAY_COMBINATION),
        ["wide cross"] = new RemoveWideCrossWithSpreadAbility(),
        ["diagonals"] = new RemoveDiagonalCrossAbility(new(0)),
        ["diagonals without an animation"] = new RemoveDiagonalCrossWithColorAbility(new(0)),
        ["wide diagonals"] = new RemoveWideDiagonalCrossAbility(ColorIndex.RANDOM),
        ["bomb"] = new RemoveRhombusBombWithSpreadAbility(new(0), 2, isRhombus: true, includeCenter: true),
        ["whole board"] = new CustomHitAllAbility(CustomHitAllAbility.Type.HIT_ALL),
        ["two rainbows"] = new CustomHitAllAbility(CustomHitAllAbility.Type.RAINBOW_DOUBLE),
        ["jam"] = new CustomHitSameColorAbility(new(0), CustomHitSameColorAbility.Type.JAMJAR),
        ["wand"] = new CustomHitSameColorAbility(new(0), CustomHitSameColorAbility.Type.MAGIC_WAND),
        ["rainbow and fruit"] = new RainbowByMergeAbility(),
        ["rainbow and line"] = new RainbowLineAbility(),
    };

    [TestCase("line", 0, 0, 0f)]
    [TestCase("line", 0, 4, 0.2f)]
    [TestCase("line booster", -4, 0, 0.2f)]
    [TestCase("cross", -3, 0, 0.15f)]
    [TestCase("wide cross", 3, 1, 0.2f, TestName = "A wide cross hits the rows first")]
    [TestCase("wide cross", 0, 2, 0.6f, TestName = "A wide cross hits the columns half a second later")]
    [TestCase("diagonals", 2, 2, 0.2f)]
    [TestCase("diagonals without an animation", 0, 0, 0.06f)]
    [TestCase("diagonals without an animation", 1, 2, 0.24f)]
    [TestCase("wide diagonals", 1, 1, 0.1f)]
    [TestCase("wide diagonals", 1, -1, 0.6f)]
    [TestCase("bomb", 2, 0, 0.1f)]
    [TestCase("whole board", 4, 1, 0.25f)]
    [TestCase("two rainbows", 4, 1, 1.85f)]
    [TestCase("jam", 1, 0, 1f)]
    [TestCase("wand", 4, 4, 0f)]
    public void A_blast_hits_each_tile_after_its_delay(string ability, int x, int y, float seconds)
    {
        using var level = new Level(Board);
        level.Settle();
        var (origin, tile) = (level.Session.GetTile(4, 4)!, level.Session.GetTile(4 + x, 4 + y)!);
        var start = level.World.Clock.Now;
        List<double> hits = [];
        var animation = level.View.OnPrepareAbility(Abilities[ability], [origin], [tile], _ => hits.Add(level.World.Clock.Now - start));
        level.Step(2 * Clock.Rate);

        Assert.That(animation.IsCompletedSuccessfully);
        Assert.That(hits, Is.EqualTo([seconds]).Within(1.5 / Clock.Rate));
    }

    [TestCase("bomb", 1.1f)]
    [TestCase("wide cross", 1.2f)]
    [TestCase("wide diagonals", 1.2f)]
    [TestCase("cross", 0f)]
    public void Merged_pieces_play_their_animation_before_the_explosion(string ability, float seconds)
    {
        using var level = new Level(Board);
        level.Settle();
        var start = level.World.Clock.Now;
        var merged = level.View.OnMerge(
            [level.Session.GetTile(4, 4)!], level.Session.GetTile(5, 4)!,
            new(EntityIndex.BOMB_PIECE, EntityIndex.BOMB_PIECE, Abilities[ability], removePiece: true));
        for (var frame = 0; frame < 3 * Clock.Rate && !merged.IsCompleted; frame++) level.Step();
        const float slide = 0.3f;
        Assert.That(level.World.Clock.Now - start, Is.EqualTo(slide + seconds).Within(2.5 / Clock.Rate));
    }

    [TestCase("line", 0, 4)]
    [TestCase("line", 4, 0)]
    [TestCase("cross", 8, 2)]
    [TestCase("diagonals", 0, 0)]
    [TestCase("diagonals", 6, 3)]
    public void Streaks_reach_tiles_when_they_are_hit_and_stay_on_the_board(string ability, int x, int y)
    {
        using var level = new Level(Board);
        level.Settle();
        var (origin, board) = (level.Session.GetTile(x, y)!, level.Session.Tiles);
        var tiles = board.FindAll(tile => ability == "diagonals"
            ? Math.Abs(tile.X - x) == Math.Abs(tile.Y - y)
            : tile.X == x || (ability == "cross" && tile.Y == y));
        var (left, right) = (PositionOf(board[0]) - new Vector2(0.39f, 0.43f), PositionOf(board[^1]) + new Vector2(0.39f, 0.43f));
        level.View.OnPrepareAbility(Abilities[ability], [origin], tiles, tile =>
            Assert.That(Heads().Min(head => Vector2.Distance(head, PositionOf(tile))), Is.LessThan(0.35f), $"the head is at {tile}"));
        for (var frame = 0; frame < Clock.Rate; frame++)
        {
            level.Step();
            Assert.That(Heads(), Has.All.Matches<Vector2>(head => Vector2.Clamp(head, left, right) == head));
        }

        Vector2 PositionOf(Tile tile) => level.View.GetTileView(tile)!.Thing.WorldPosition;

        static IEnumerable<Vector2> Heads() =>
            from effect in Pool.GetUsingItems()
            where effect.Name.StartsWith("LinePiece", StringComparison.Ordinal)
            from emitter in effect.FindAllBelow<ParticleEmitter>()
            select emitter.Thing.WorldPosition;
    }

    [Test]
    public void A_rainbow_hits_each_tile_once_from_top_to_bottom()
    {
        using var level = new Level(Board);
        level.Settle();
        List<Tile> hits = [];
        var targets = new[] { level.Session.GetTile(4, 4)!, level.Session.GetTile(4, 4)!, level.Session.GetTile(5, 4)! };
        var tiles = level.Session.Tiles.FindAll(tile => tile.GetColor() == new ColorIndex(0));
        var animation = level.View.OnPrepareAbility(new RainbowByMergeAbility(), targets, tiles, hits.Add);
        level.Step(4 * Clock.Rate);

        Assert.That(animation.IsCompletedSuccessfully);
        Assert.That(hits, Is.EquivalentTo(tiles));
        Assert.That(hits[0].Y, Is.GreaterThan(hits[^1].Y));
        Assert.That(Pool.GetUsingItems("RainbowBeam"), Is.Empty);
    }

    [TestCase("rainbow and fruit")]
    [TestCase("rainbow and line")]
    public void A_rainbow_shrinks_to_nothing_and_bursts_with_a_sound(string ability)
    {
        using var level = new Level(Board);
        level.Settle();
        var (origin, other) = (level.Session.GetTile(4, 4)!, level.Session.GetTile(5, 4)!);
        var animation = level.View.OnPrepareAbility(Abilities[ability], [origin, origin, other], [other], _ => { });
        Assert.That(level.Until(() => animation.IsCompleted, 4 * Clock.Rate));
        Assert.That(level.PlayedSounds, Does.Contain("sfx_rainbow_piece_explode"));
    }

    [Test]
    public void A_rocket_reaches_every_tile_from_any_start()
    {
        using var level = new Level(Board);
        level.Settle();
        foreach (var (x, y) in new[] { (0, 0), (8, 8), (4, 4), (8, 0) })
        {
            var from = level.Session.GetTile(x, y)!;
            var flights = level.Session.Tiles.FindAll(tile => tile != from)
                .ConvertAll(tile => level.View.OnFlyAway(from, tile, new(0), new HitOneTileAbility(false, HitType.FLY_AWAY), order: 0));
            level.Step(5 * Clock.Rate);
            Assert.That(flights.Select(flight => flight.IsCompletedSuccessfully), Is.All.True, $"from {from}");
            Assert.That(from.IsLockedDrop(), Is.False);
        }
    }

    [TestCaseSource(nameof(Combinations))]
    public void Leaving_a_level_during_a_blast_leaves_no_effects_behind(string pieces)
    {
        for (var seconds = 0.1f; seconds < 4; seconds += 0.45f)
        {
            using var level = new Level($"a b c d e/c d e a b/{pieces} c d e/b c d e a/d e a b c");
            level.Settle();
            level.Swap(0, 2, Direction.RIGHT);
            for (var time = 0f; time < seconds; time += Clock.Step) level.Step();
            level.Session.DestroySelf();
            level.View.ClearAll();
            for (var frame = 0; frame < 10; frame++) level.World.Step();

            Assert.That(Pool.GetUsingItems(), Is.Empty, $"after {seconds} seconds");
            Assert.That(level.TakeErrors(), Is.Empty, $"after {seconds} seconds");
        }
    }

    private static readonly string[] Combinations = ["-a |b", "-a *b", "*a *b", "Xa *b", "% b", "% *b", "% %", "^a *b", "^a ^b"];
}
