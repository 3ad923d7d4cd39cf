/*
 * Checks the engine by playing seeded games on generated text boards. Play creates a board, starts
 * it, then alternates between PickMove and FindFault, which also lets the board settle, until the
 * game leaves the READY state or no move is found. One Random supplies both the board and the
 * moves, so adding, removing or reordering a draw changes the game behind every seed. Tests
 * collect failures as text and assert at the end that there are none.
 */
using System.Collections.Concurrent;

namespace Coppermere.Support;

/// <summary>Plays random moves on random boards with all entities that have a symbol. The same seed repeats a game.</summary>
[NonParallelizable]
public abstract class RandomPlay
{
    /// <summary>
    /// The first test plays seeds 0 to 999, the two others a tenth of that range, 0 to 99.
    /// </summary>
    private const int Games = 1000;
    /// <summary>
    /// Move limit of the loaded level. The loops don't count moves themselves; they rely on the
    /// session leaving READY.
    /// </summary>
    private const int Moves = 25;

    /// <summary>The steps at the end of each turn.</summary>
    protected virtual AfterMatchStep[] Steps => PlainGame.AllSteps();

    [Test]
    public void Every_board_settles_and_stays_consistent()
    {
        using ErrorLog log = new();
        // Games run on several threads, so failures go to a concurrent collection, and one bad
        // seed doesn't stop the others.
        ConcurrentBag<string> failures = [];
        Parallel.For(0, Games, seed =>
        {
            if (Play(seed, log, []) is { } failure) failures.Add(failure);
        });
        // Threads finish in varying order; sorting keeps the report stable.
        Assert.That(failures.Order(), Is.Empty);
    }

    [Test]
    public void Games_are_the_same_with_and_without_a_view_and_never_hang_with_a_slow_view()
    {
        using ErrorLog log = new();
        ConcurrentBag<string> failures = [];
        // These seeds only reach that situation with the present draws and legend. After a change
        // to either, look for new seeds.
        int[] beatenBosses = [5156, 6169, 6589, 6651]; // seeds of games in which pieces covered by a boss create a match
        Parallel.ForEach([.. Enumerable.Range(0, Games / 10), .. beatenBosses], seed =>
        {
            List<string> withoutView = [], withView = [];
            // Stops at the first game with a fault, so the lists can be incomplete; the failure is
            // therefore checked before the comparison. The slow game is checked for faults only,
            // and its boards are discarded.
            var failure = Play(seed, log, withoutView) ?? Play(seed, log, withView, FakeView.Create().View) ?? Play(seed, log, [], FakeView.CreateSlow(seed));
            // Counts the equal entries at the start. If entries 0 to 2 match and 3 differs, this
            // is 3, and the message shows entry 2 as the last common one, then both versions of
            // entry 3.
            var equalCount = withoutView.Zip(withView).TakeWhile(boards => boards.First == boards.Second).Count();
            if (failure is not null) failures.Add(failure);
            else if (equalCount < withoutView.Count)
            {
                failures.Add($"Seed {seed} differs after\n{withoutView[equalCount - 1]}\n"
                    + $"without a view\n{withoutView[equalCount]}\nwith a view\n{withView[equalCount]}");
            }
        });
        Assert.That(failures.Order(), Is.Empty);
    }

    [Test]
    public void A_copy_predicts_the_result_of_every_move()
    {
        ConcurrentBag<string> failures = [];
        Parallel.For(0, Games / 10, seed =>
        {
            Random random = new(seed);
            var session = Start(seed, CreateBoard(random), view: null);
            // The state and the possible moves are read next, so the board has to come to rest
            // first.
            session.Settle();
            while (session.GetCurrentStateIndex() == GameStateIndex.READY && PickMove(session, random) is { } move)
            {
                var before = TextBoard.Print(session);
                using var copy = session.Clone();
                // The move holds tiles of the session. The copy has tiles of its own, so they are
                // looked up by index.
                copy.Play(Array.ConvertAll(move, tile => copy.Tiles[tile.Index]));
                // Taken after the copy has played but before the session does, so a difference
                // from "before" means that playing the copy changed the session.
                var after = TextBoard.Print(session);
                session.Play(move);
                if (after == before && TextBoard.Print(copy) == TextBoard.Print(session)) continue;

                failures.Add($"Seed {seed}: {string.Join<Tile>(" with ", move)} on\n{before}\n"
                    + $"expected\n{TextBoard.Print(copy)}\nactual\n{TextBoard.Print(session)}");
                // Ends this seed only; other seeds go on.
                return;
            }
        });
        Assert.That(failures.Order(), Is.Empty);
    }

    // Repeats one game of the tests above, for debugging.
    [TestCase(0), Explicit]
    public void Replays_one_game(int seed)
    {
        using ErrorLog log = new();
        Assert.That(Play(seed, log, []), Is.Null);
    }

    /// <summary>
    /// Returns null for a game without faults, otherwise a message with the seed. Adds the board
    /// and the chosen move to the list before each move.
    /// </summary>
    private string? Play(int seed, ErrorLog log, List<string> boards, IPlayGameView? view = null)
    {
        Random random = new(seed);
        var board = CreateBoard(random);
        var session = Start(seed, board, view);
        if (FindFault(session, log) is { } fault) return $"Seed {seed}: {fault} at the start of\n{board}";

        while (session.GetCurrentStateIndex() == GameStateIndex.READY && PickMove(session, random) is { } move)
        {
            // Recorded before the move, so a fault message can show the last settled board and the
            // move that led to the fault.
            boards.Add($"{TextBoard.Print(session)}\n{string.Join<Tile>(" with ", move)}");
            // About one move in eight tries a booster. The "is var" pattern always matches and
            // just names the result. If the booster can't be used on these tiles, they are played
            // as normal input.
            if (random.Next(8) == 0 && PickBooster(random.Next(12), random) is var booster && session.CanUseAbility(booster, move))
                session.UseAbility(booster, move);
            else session.HandleUserInput(move);
            if (FindFault(session, log) is { } laterFault) return $"Seed {seed}: {laterFault} after\n{boards[^1]}";
        }

        return null;
    }

    /// <summary>
    /// Doesn't wait for the board to settle; callers do that.
    /// </summary>
    private PlayGameController Start(int seed, string board, IPlayGameView? view)
    {
        PlayGameController session = new(new PlainGame(Steps), view, seed);
        TextBoard.Load(session, board, Moves, PlainGame.EndlessGoal());
        // Picks the tile from the seed without a draw: seed 45 on 40 tiles gives index 5. The ring
        // needs a neighbor above, to the right and diagonally, so a tile without UpRight gets
        // none.
        if (session.Tiles[seed % session.Tiles.Count] is { UpRight: not null } corner) Belts.LayRing(corner);
        session.StartGame();
        return session;
    }

    private static string CreateBoard(Random random)
    {
        var (width, height) = (random.Next(4, 10), random.Next(4, 10));
        // The number of legend rows affects which entity a draw selects, so a new row changes the
        // boards of existing seeds.
        var entities = Legend.Rows.Where(row => !row.Template.IsCreator()).ToArray();
        // Lazy: the cells are drawn when the final Join reads the rows, so reading them twice
        // would draw again.
        var rows = Enumerable.Range(0, height).Select(_ => string.Join(' ', Enumerable.Range(0, width).Select(_ => PickCell())));
        return string.Join('\n', rows.Prepend(string.Join(' ', Enumerable.Repeat('+', width))));

        // Of 20 equally likely numbers, one gives a hole, one a gap, four (2 to 5) an entity from
        // the legend and fourteen a plain "?".
        string PickCell() => random.Next(20) switch
        {
            0 => TextBoard.Hole.ToString(),
            1 => TextBoard.Gap.ToString(),
            < 6 => PickEntity(entities[random.Next(entities.Length)]),
            _ => "?",
        };

        string PickEntity(LegendRow row)
        {
            // A colored entity with durability and symbol X becomes, for example, "X?2"; the
            // durability is 1 to 3.
            var text = row.Symbol + (row.Template is IColor ? "?" : "") + (row.Template.GetParameter() is IDurabilityParameter ? random.Next(1, 4) : "");
            // A cell names upper layers first. An entity above the piece layer gives "X?", one
            // below it "?X", and a piece stands alone because it takes the place of the "?".
            return row.Template.Layer == Layer.PIECE ? text : row.Template.Layer > Layer.PIECE ? text + "?" : "?" + text;
        }
    }

    // Returns a valid move in most cases, and otherwise two neighbors or a single tile. Null if no valid move is left.
    private static Tile[]? PickMove(PlayGameController session, Random random)
    {
        // Three in four calls choose a valid move. The rest, 3 in 16 pairs and 1 in 16 single
        // tiles, may be invalid input that the game has to withstand.
        if (random.Next(4) > 0)
        {
            var moves = session.Initializer.InteractionStrategy.CreateInteractionInfos(session, null).ToList();
            return moves.Count == 0 ? null : Array.ConvertAll(moves[random.Next(moves.Count)].InputTiles, tile => session.Tiles[tile.Index]);
        }

        var start = session.Tiles[random.Next(session.Tiles.Count)];
        return random.Next(4) > 0 && start.AdjacentTiles.ToList() is [var neighbor, ..] ? [start, neighbor] : [start];
    }

    /// <param name="number">0 to 11. Numbers without a booster of their own return one that swaps two pieces.</param>
    protected virtual Ability PickBooster(int number, Random random) => number switch
    {
        0 => new HitOneTileAbility(hasSpread: true, HitType.ABILITY),
        1 => new HitAllAbility(),
        2 => new HitSameColorAbility { Color = new(random.Next(6)) },
        3 => new RemoveCrossWithSpreadAbility(hitCenter: true, RemoveCrossWithSpreadAbility.DISPLAY_BOOSTER),
        4 => new RemoveSquareWithSpreadAbility(2),
        5 => new RemoveWideDiagonalCrossAbility(new(0)),
        6 => new MultiAbility(new RemoveCrossAbility(includeCenter: true), new RemoveAroundAbility(1, FindSquareOption.None)),
        8 => new CreateEntityAbilityWithDelay(new BombPiece(ColorIndex.RANDOM)),
        _ => new SwitchAbility(),
    };

    private static string? FindFault(PlayGameController session, ErrorLog log)
    {
        // Has to come first: errors can be logged while the board settles, and the checks below
        // only hold for a board at rest.
        var settles = session.Settle();
        if (log.Errors.FirstOrDefault() is { } error) return error;
        if (!settles) return "the board never settles";

        // Compares by reference, so two separate entities with equal values don't count as one.
        HashSet<Entity> seen = new(ReferenceEqualityComparer.Instance);
        foreach (var tile in session.Tiles)
        {
            if (tile.IsLocked() || tile.IsLockedDrop() || tile.IsLockedFlyAway() || tile.IsLockedRainbow()) return $"{tile} is still locked";
            foreach (var entity in tile.Entities)
            {
                // An IRect entity may cover several tiles and so turn up repeatedly; any other
                // entity belongs to one tile.
                if (!seen.Add(entity) && entity is not IRect) return $"{entity} is on two tiles";
            }
        }

        return null;
    }
}
