using static Dovudaz.Direction;
using static Dovudaz.EntityIndex;

namespace Custom.Tests.Levels;

/// <summary>
/// Players learn by the first levels: whatever falls into them, the moves that they are asked for do what they are told.
/// </summary>
public sealed class FirstLevelsTests
{
    private const int Games = 300;

    private static readonly Lesson[] Lessons =
    [
        new(1, [new(2, 4, UP), new(1, 1, DOWN) { Makes = (LINE_PIECE, 1, 0) }, new(1, 0, LEFT) { SetsOff = (1, 0) }]),
        new(2,
        [
            new(0, 5, DOWN) { Makes = (BOMB_PIECE, 0, 2) }, new(0, 2, RIGHT) { SetsOff = (0, 2) },
            new(5, 0, UP) { Makes = (BOMB_PIECE, 5, 1) }, new(6, 0, UP) { SetsOff = (5, 1) },
        ]),
        new(3, [new(3, 4, RIGHT) { Makes = (RAINBOW_PIECE, 4, 2) }, new(4, 2, RIGHT) { SetsOff = (4, 2) }]),
        new(4, [new(3, 3, RIGHT) { SetsOff = (3, 3) }]),
        new(5, [new(1, 3, RIGHT) { Breaks = MOVABLE_MATCH_LOCK }]),
        new(6, [new(3, 3, DOWN) { Makes = (FLY_AWAY_PIECE, 3, 1) }, new(2, 0, UP) { SetsOff = (3, 1) }]),
        new(9, [new(3, 3, RIGHT) { WithSwitch = true }, new(4, 4, DOWN) { SetsOff = (4, 4) }]),
    ];

    [TestCaseSource(nameof(Lessons))]
    public void The_moves_of_a_lesson_do_what_they_promise(Lesson lesson)
    {
        List<string> failures = [];
        for (var seed = 0; seed < Games; seed++)
        {
            using var session = Open(lesson.Level, seed);
            session.LockCascade(); // as the game does while it teaches
            foreach (var move in lesson.Moves)
            {
                if (Play(session, move) is not { } failure) continue;
                failures.Add($"seed {seed}, {move}: {failure}\n{TextBoard.Print(session)}");
                break;
            }
        }

        Assert.That(failures, Is.Empty);
    }

    [TestCase(7, NORMAL_PIECE, new[] { 4 }, new[] { 4 }, TestName = "Level 7: the hammer smashes a fruit")]
    [TestCase(8, MIXED_BLOCKER_PIECE, new[] { 0, 1, 2, 5, 6, 7 }, new[] { 0, 1, 2, 3, 4, 5, 6, 7 }, TestName = "Level 8: boxes on both sides")]
    [TestCase(11, NORMAL_PIECE, new[] { 4 }, new[] { 6 }, TestName = "Level 11: the red rolling pin starts at a fruit")]
    [TestCase(12, TREASURE_PIECE, new[] { 1, 4 }, new[] { 8 }, TestName = "Level 12: desserts at the top")]
    [TestCase(16, NORMAL_PIECE, new[] { 4 }, new[] { 7 }, TestName = "Level 16: the blue rolling pin starts at a fruit")]
    public void A_lesson_points_at(int level, EntityIndex kind, int[] columns, int[] rows)
    {
        using var session = Open(level, seed: 1);
        Assert.That(from x in columns from y in rows select session.GetTile(x, y)?.Piece?.Index, Is.All.EqualTo(kind));
    }

    private static PlayGameController Open(int level, int seed)
    {
        var session = LevelFile.Load(level, seed);
        session.StartGame();
        Assert.That(session.Settle());
        return session;
    }

    /// <returns>What went wrong.</returns>
    private static string? Play(PlayGameController session, Move move)
    {
        var start = session.GetTile(move.X, move.Y)!;
        var end = start.Next(move.To)!;
        var fuse = move.SetsOff is var (x, y) ? session.GetTile(x, y)!.Piece : null;
        var breakables = move.Breaks is { } breakable ? session.GetEntityCount(breakable) : 0;
        var moves = session.GetAllowedMove();

        if (move.WithSwitch) session.UseAbility(new SwitchAbility(), [start, end]);
        else session.HandleUserInput([start, end]);

        if (!session.Settle()) return "the board never rests";
        if (!move.WithSwitch && session.GetAllowedMove() == moves) return "nothing matched";
        if (fuse is not null && fuse.MatchState != MatchState.DESTROYED) return "it did not go off";
        if (move.Breaks is { } broken && session.GetEntityCount(broken) == breakables) return "nothing broke";
        if (move.Makes is var (kind, atX, atY) && session.GetTile(atX, atY)!.Piece?.Index != kind) return "it made something else";
        return session.IsMissionCompleted() ? "the level is over" : null;
    }

    public sealed record Lesson(int Level, Move[] Moves)
    {
        public override string ToString() => $"Level {Level}";
    }

    public sealed record Move(int X, int Y, Direction To)
    {
        public (EntityIndex Kind, int X, int Y)? Makes { get; init; }

        public (int X, int Y)? SetsOff { get; init; }

        public EntityIndex? Breaks { get; init; }

        /// <summary>With the booster that swaps any two things.</summary>
        public bool WithSwitch { get; init; }
    }
}
