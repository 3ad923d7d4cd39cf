using Coppermere.Content;
using Dovudaz.BinarySerializer;
using static Dovudaz.EntityIndex;

namespace Custom.Tests.Tutorials;

/// <summary>Tutorials must work whatever random pieces fall: each move has the promised result, and the explained pieces are highlighted.</summary>
public sealed class TutorialMovesTests
{
    private const int Games = 300;

    private static readonly Dictionary<(int Level, int Step), Outcome> Outcomes = new()
    {
        [(1, 2)] = new() { Makes = (LINE_PIECE, 1, 0) },
        [(1, 3)] = new() { SetsOff = (1, 0) },
        [(2, 1)] = new() { Makes = (BOMB_PIECE, 0, 2) },
        [(2, 2)] = new() { SetsOff = (0, 2) },
        [(2, 3)] = new() { Makes = (BOMB_PIECE, 5, 1) },
        [(3, 1)] = new() { Makes = (RAINBOW_PIECE, 4, 2) },
        [(3, 2)] = new() { SetsOff = (4, 2) },
        [(4, 1)] = new() { SetsOff = (3, 3) },
        [(5, 1)] = new() { Breaks = MOVABLE_MATCH_LOCK },
        [(6, 1)] = new() { Makes = (FLY_AWAY_PIECE, 3, 1) },
        [(6, 2)] = new() { SetsOff = (3, 1) },
        [(7, 2)] = new() { SetsOff = (4, 4) },
        [(9, 3)] = new() { SetsOff = (4, 4) },
        [(11, 2)] = new() { Breaks = MOVABLE_MATCH_LOCK },
        [(16, 2)] = new() { Breaks = MIXED_BLOCKER_PIECE },
    };

    private readonly Resources _resources = Resources.Current;

    [OneTimeSetUp]
    public void OpenContent() => Resources.Current = Resources.InFolder(Path.Combine(AppContext.BaseDirectory, "content"));

    [OneTimeTearDown]
    public void CloseContent() => Resources.Current = _resources;

    [TestCase(1), TestCase(2), TestCase(3), TestCase(4), TestCase(5), TestCase(6), TestCase(7), TestCase(9), TestCase(11), TestCase(16)]
    public void Tutorial_moves_have_the_promised_result(int level)
    {
        List<string> failures = [];
        for (var seed = 0; seed < Games; seed++)
        {
            using var session = Open(level, seed);
            if (Play(session, level, isReversed: seed % 2 == 1) is { } failure) failures.Add($"seed {seed}, {failure}\n{TextBoard.Print(session)}");
        }

        Assert.That(failures, Is.Empty);
    }

    [TestCase(8, MIXED_BLOCKER_PIECE)]
    [TestCase(12, TREASURE_PIECE)]
    [TestCase(21, BLOCKER_LOCK)]
    [TestCase(31, UNMOVABLE_MATCH_LOCK)]
    [TestCase(41, MOVABLE_BLOCKER_PIECE)]
    [TestCase(61, GROW_PIECE)]
    [TestCase(81, GENERATE_GROW_PIECE)]
    [TestCase(101, TIME_BOMB_PIECE)]
    [TestCase(121, MYSTERY_PIECE)]
    [TestCase(141, CHAMELEON_PIECE)]
    [TestCase(161, CLOCKWISE_CONVEYOR, COUNTER_CLOCKWISE_CONVEYOR)]
    [TestCase(181, FIXED_BLOCKER_PIECE)]
    [TestCase(201, HIT_ALL_PIECE)]
    [TestCase(221, FIXED_COLOR_BLOCKER_PIECE)]
    [TestCase(261, PASS_THROUGH_MATCH_LOCK)]
    [TestCase(281, FIXED_SPECIAL_BLOCKER_PIECE)]
    [TestCase(301, CLIMBER_PIECE)]
    public void The_pieces_that_a_tutorial_explains_are_highlighted(int level, params EntityIndex[] kinds)
    {
        using var session = Open(level, seed: 1);
        var places = session.Tiles.Where(tile => kinds.Any(kind => tile.HasEntity(kind))).Select(tile => new Cell(tile.X, tile.Y));
        Assert.That(places, Is.EquivalentTo(TutorialManager.GetTutorial(level, Tutorial.Type.PLAY)!.InfoList[0].BoardMaskCoordinates));
    }

    [Test]
    public void The_pieces_on_both_sides_of_a_wall_are_highlighted()
    {
        using var session = Open(241, seed: 1);
        var places = session.Tiles.Where(tile => tile.HasEntity(TOP_WALL)).SelectMany(tile => (Tile[])[tile, session.GetTile(tile.X, tile.Y + 1)!])
            .Where(tile => tile.Visible).Select(tile => new Cell(tile.X, tile.Y)).Distinct();
        Assert.That(places, Is.EquivalentTo(TutorialManager.GetTutorial(241, Tutorial.Type.PLAY)!.InfoList[0].BoardMaskCoordinates));
    }

    [TestCase(11, true)]
    [TestCase(16, false)]
    public void The_whole_line_that_a_rolling_pin_clears_is_highlighted(int level, bool isRow)
    {
        using var session = Open(level, seed: 1);
        var info = TutorialManager.GetTutorial(level, Tutorial.Type.PLAY)!.InfoList[1];
        var place = info.AnimPosition;
        var line = session.Tiles.Where(tile => tile.Visible && (isRow ? tile.Y == place.Y : tile.X == place.X)).Select(tile => new Cell(tile.X, tile.Y));
        Assert.That(info.BoardMaskCoordinates, Is.EquivalentTo(line));
    }

    [Test]
    public void Tutorials_call_a_booster_by_its_name()
    {
        foreach (var info in TutorialManager.Tutorials.SelectMany(tutorial => tutorial.InfoList).Where(info => info.BoosterMasks.Count == 1))
            Assert.That(info.Description, Does.Contain(BoosterInfo.Of(info.BoosterMasks[0].BoosterType).Name).IgnoreCase);
    }

    private static PlayGameController Open(int level, int seed)
    {
        var session = new CustomPlayGameController(new CustomGameInitializer(), seed: seed);
        BinarySerializationManager.Load(session, LevelFiles.Read(level)!);
        session.StartGame();
        session.LockCascade(); // makes new pieces avoid matches, as the game does during a tutorial
        Assert.That(session.Settle());
        return session;
    }

    /// <returns>Description of the failure, or null.</returns>
    private static string? Play(PlayGameController session, int level, bool isReversed)
    {
        Ability? booster = null;
        var step = 0;
        foreach (var info in TutorialManager.GetTutorial(level, Tutorial.Type.PLAY)!.InfoList)
        {
            step++;
            if (info.RequiredMove is var (from, to))
            {
                Tile[] tiles = to is { } end ? [At(from), At(end)] : [At(from)];
                if (isReversed) Array.Reverse(tiles); // the player may also drag the other piece
                if (Outcomes.GetValueOrDefault((level, step), new()).Check(session, () => Move(session, tiles, booster)) is { } failure)
                    return $"step {step}: {failure}";
            }

            booster = info.BoosterMasks is [var selected] ? PlayBoosterInfo.All.First(candidate => candidate.Type == selected.BoosterType).Ability : null;
        }

        return null;

        Tile At(Cell cell) => session.GetTile(cell.X, cell.Y)!;
    }

    private static string? Move(PlayGameController session, Tile[] tiles, Ability? booster)
    {
        var moves = session.GetAllowedMove();
        if (booster is not null) session.UseAbility(booster.Clone(), tiles);
        else session.HandleUserInput(tiles);
        if (!session.Settle()) return "the board doesn't settle";
        if (booster is null && session.GetAllowedMove() == moves) return "nothing matched";
        return session.IsMissionCompleted() ? "the level is over" : null;
    }

    private sealed record Outcome
    {
        public (EntityIndex Kind, int X, int Y)? Makes { get; init; }

        public (int X, int Y)? SetsOff { get; init; }

        public EntityIndex? Breaks { get; init; }

        /// <returns>Description of the missing result, or null.</returns>
        public string? Check(PlayGameController session, Func<string?> move)
        {
            var specialPiece = SetsOff is var (x, y) ? session.GetTile(x, y)!.Piece : null;
            var breakables = Breaks is { } breakable ? session.GetEntityCount(breakable) : 0;
            if (move() is { } failure) return failure;
            if (specialPiece is not null && specialPiece.MatchState != MatchState.DESTROYED) return "the special piece did not go off";
            if (Breaks is { } broken && session.GetEntityCount(broken) == breakables) return "nothing broke";
            return Makes is var (kind, atX, atY) && session.GetTile(atX, atY)!.Piece?.Index != kind ? "the move made another piece" : null;
        }
    }
}
