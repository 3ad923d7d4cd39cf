namespace Dovudaz.Tests;

/// <summary>How solvers play levels, and what they report.</summary>
public sealed class SolverTests
{
    [TestCase("aab/__a", 3, 5, null, 1, TestName = "Won with the only move")]
    [TestCase("b__/ca_/ad_/abb", 6, 1, null, 1, TestName = "Won by pieces that fall after the last move")]
    [TestCase("aabcc/__a_b", 99, 0, FailReason.OutOfMoves, 0, TestName = "No moves allowed")]
    [TestCase("+++/abc/bca/cab", 999, 3, FailReason.OutOfMoves, 3, TestName = "Too few moves")]
    [TestCase("aab/__a", 99, 5, FailReason.ShuffleFailed, 1, TestName = "No possible move left")]
    [TestCase("a a b _ !d/_ _ a _ c", 99, 5, FailReason.TimeBombExploded, 1, TestName = "A bomb with one turn left")]
    public async Task Solver_plays_to_the_end(string rows, int goal, int moves, FailReason? reason, int usedMoves)
    {
        var session = new GameBoard(rows, moves, missions: GameBoard.Collect(goal)).Session;
        foreach (var tile in session.Tiles)
            if (tile.Piece is TimeBombPiece bomb) bomb.TimeCount = 1;

        var result = await SolverUtility.Start(session, BasicSolver.Thoughtful);
        Assert.That((result.IsCleared, result.FailReason, result.UsedMoveCount), Is.EqualTo((reason is null, reason, usedMoves)));
        Assert.That(result.MoveInfos, Has.Count.EqualTo(2 * usedMoves));
        Assert.That(result.ToString().Split('\n'), Has.Length.EqualTo(3));
    }

    [Test]
    public async Task Solver_continues_if_falling_pieces_add_moves_after_the_last_one()
    {
        var session = new GameBoard("b _ _ _ _ c c d/c a _ _ _ _ _ c/a d _ _ _ _ _ _/a b b MOVES _ _ _ _", moves: 1, missions: GameBoard.Collect(9)).Session;
        Assert.That((await SolverUtility.Start(session, BasicSolver.Thoughtful)).IsCleared);
    }

    [TestCase(false)]
    [TestCase(true)]
    public async Task Canceled_level_has_a_result(bool isShown)
    {
        using CancellationTokenSource cancellation = new();
        var session = new GameBoard("+++/abc/bca/cab", missions: GameBoard.Collect(999)).Session;
        Canceler canceler = new(cancellation);
        session.SubjectManager.SubscribeSubjects(canceler);
        var result = await SolverUtility.Start(session, BasicSolver.Thoughtful, isShown ? NextFrame : null, cancellation.Token);
        Assert.That((result.IsCleared, result.UsedMoveCount), Is.EqualTo((false, 1)));

        Task NextFrame()
        {
            session.Update();
            return Task.CompletedTask;
        }
    }

    [Test]
    public async Task Solver_repeats_its_moves_in_the_same_level([Values(nameof(BasicSolver.NearlyBest), nameof(BasicSolver.Careless))] string name)
    {
        var solver = name == nameof(BasicSolver.Careless) ? BasicSolver.Careless : BasicSolver.NearlyBest;
        var first = await Play();
        Assert.That(await Play(), Is.EqualTo(first));

        async Task<List<int>> Play() =>
            (await SolverUtility.Start(new GameBoard("+++++/abcab/bcabc/cabca/abcab", missions: GameBoard.Collect(999)).Session, solver)).MoveInfos;
    }

    [Test]
    public void Result_adds_up_cascades()
    {
        SolverResult result = new(new GameBoard("ab").Session);
        foreach (var count in new[] { 2, 5, 1 }) result.OnCascade(count);
        Assert.That((result.CascadeCount, result.MaxCascadeCount), Is.EqualTo((8, 5)));
    }

    [TestCase(1, new[] { 30_000, 30 })]
    [TestCase(2, new[] { 30_000 + 30 / 2, 30 + 30_000 / 2 })]
    public async Task Solver_looks_ahead_as_many_moves_as_asked(int dimension, int[] expected)
    {
        CustomDestroyEntityMission mission = new(new CustomNormalPiece(CustomColorIndex.RED)) { Parameter = { Goal = 9 } };
        ScoreRecorder recorder = new();
        var solver = BasicSolver.Thoughtful with { ScoreStrategy = new GetScoreBySimulationStrategy(dimension), PickStrategyStrategy = recorder };
        await SolverUtility.Start(new GameBoard("aab_ccd/__a___c", missions: mission).Session, solver);
        Assert.That(recorder.FirstScores, Is.EqualTo(expected));
    }

    [TestCase(true, 1)]
    [TestCase(false, 0)]
    public async Task Single_move_is_made_only_on_request(bool withMove, int usedMoves)
    {
        var session = new GameBoard("aab_ccd/__a___c", missions: GameBoard.Collect(99)).Session;
        ScoreRecorder recorder = new();
        var inputs = await SolverUtility.MoveOne(session, BasicSolver.Thoughtful with { PickStrategyStrategy = recorder }, withMove);
        Assert.That((session.InitialAllowedMove - session.GetAllowedMove(), session.GetCurrentStateIndex()), Is.EqualTo((usedMoves, GameStateIndex.READY)));
        Assert.That(SolverUtility.ConvertIndexesToTiles(session, inputs).Select(tile => tile.X),
            Has.All.EqualTo(2), "the swap that matches the three fruits of color a");
        Assert.That(recorder.FirstScores, Is.EqualTo(new[] { 45_000, 45_000 }), "each move counts half the score of the other");
    }

    [Test]
    public async Task Single_move_is_empty_if_none_is_possible() =>
        Assert.That(await SolverUtility.MoveOne(new GameBoard("ab").Session, BasicSolver.Thoughtful, withMove: true), Is.Empty);

    /// <summary>Stops the solver at its first move.</summary>
    private sealed class Canceler(CancellationTokenSource cancellation) : IAllowedMoveEvent
    {
        public void OnDecreaseAllowedMove(int newCount) => cancellation.Cancel();
    }

    private sealed class ScoreRecorder : IPickStrategy
    {
        public int[]? FirstScores { get; private set; }

        public int[] Pick(IReadOnlyList<SolverChoice> choices, Random random)
        {
            FirstScores ??= [.. choices.Select(choice => choice.Score)];
            return choices[0].Inputs;
        }
    }
}
