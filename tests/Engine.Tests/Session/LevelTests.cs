namespace Dovudaz.Tests.Session;

/// <summary>How a level continues and ends.</summary>
public sealed class LevelTests
{
    [TestCase(3, 5, GameStateIndex.SUCCESS, TestName = "The goal is met")]
    [TestCase(3, 1, GameStateIndex.SUCCESS, TestName = "The goal is met with the last move")]
    [TestCase(4, 1, GameStateIndex.FAIL, TestName = "No move is left")]
    [TestCase(4, 2, GameStateIndex.READY, TestName = "A new turn begins")]
    public void Level_continues_or_ends_after_a_move(int goal, int moves, GameStateIndex expected)
    {
        DestroyEntityMission mission = new(new NormalPiece(new(0))) { Parameter = { Goal = goal } };
        TestBoard board = new("aab/bca", moves: moves, missions: mission);
        board.Swap(2, 0, Direction.UP);
        Assert.That(board.Session.GetCurrentStateIndex(), Is.EqualTo(expected));
        Assert.That(board.Session.Score, Is.GreaterThan(0));
    }

    [Test]
    public void Solver_listener_is_notified_once_when_the_level_ends()
    {
        Solver solver = new();
        using PlayGameController session = new(new PlainGame()) { SolverListener = solver };
        TextBoard.Load(session, "aab\nbca", moves: 1, PlainGame.EndlessGoal());
        session.StartGame();
        session.Settle();
        using (var trial = session.Clone()) trial.Play(trial.GetTile(2, 0)!, trial.GetTile(2, 1)!);
        session.Play(session.GetTile(2, 0)!, session.GetTile(2, 1)!);
        Assert.That(solver.Ends, Is.EqualTo(new[] { (false, session.Score, false) }));
    }

    [TestCase(0)]
    [TestCase(-1)]
    public void Lost_level_continues_with_new_moves(int remainingMoves)
    {
        TestBoard board = new("aab/bca", moves: 1);
        board.Swap(2, 0, Direction.UP);
        board.Session.SetAllowedMove(remainingMoves);
        Assert.That(board.Session.HandleUserInput([board[0, 0]]), Is.False);

        board.Session.ContinueGame(5);
        Assert.That(board.Session.Settle());
        Assert.That((board.Session.GetCurrentStateIndex(), board.Session.AllowedMove), Is.EqualTo((GameStateIndex.READY, 5)));
    }

    [Test]
    public void Failed_input_does_not_block_the_next_one()
    {
        using ErrorLog log = new();
        TestBoard board = new("aab/bca", game: new PlainGame { InteractionStrategy = new FailsOnce() });
        board.Swap(2, 0, Direction.UP);
        Assert.That((board.ToString(), log.Errors.Count), Is.EqualTo(("aab/bca", 1)));
        board.Swap(2, 0, Direction.UP);
        Assert.That(board.ToString(), Is.EqualTo(".../bcb"));
    }

    [Test]
    public void Score_goal_is_the_score_of_the_first_star()
    {
        DestroyEntityMission fruits = new(new NormalPiece(ColorIndex.ALL)) { Parameter = { Goal = 10 } };
        ReachScoreMission score = new();
        PlainGame game = new();
        game.GlobalSettings.OfType<ScoreGlobalSetting>().Single().Parameter.IsAuto = true;
        var session = new TestBoard("ab", game: game, missions: [score, fruits]).Session;
        var stars = session.GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE)!;
        Assert.That(score.GetRemainCount(session), Is.EqualTo(stars.GetScore(star: 1)).And.AtLeast(fruits.GetTotalScore()));
        Assert.That(stars.Parameter.Scores, Is.Ordered.And.Unique);
    }

    [TestCase(StepResult.FINISHED, null, GameStateIndex.READY)]
    [TestCase(StepResult.WAIT_UPDATE, null, GameStateIndex.READY)]
    [TestCase(StepResult.GAME_OVER, null, GameStateIndex.FAIL)]
    [TestCase(StepResult.FINISHED, "at once", GameStateIndex.READY)]
    [TestCase(StepResult.FINISHED, "later", GameStateIndex.READY)]
    public void Steps_run_in_order_even_if_one_fails(StepResult result, string? failure, GameStateIndex expected)
    {
        using ErrorLog log = new();
        List<string> run = [];
        TestBoard board = new("ab", game: new PlainGame(new Step("first", run, result, failure), new Step("second", run)));
        Assert.That(board.Session.GetCurrentStateIndex(), Is.EqualTo(expected));
        Assert.That(run, Is.EqualTo(expected == GameStateIndex.FAIL ? new[] { "first" } : ["first", "second"]));
        Assert.That(log.Errors, failure is null ? Is.Empty : Has.Exactly(1).Contains(nameof(Step)));
    }

    private sealed class Solver : ISolverListener
    {
        public List<(bool IsWin, int Score, bool IsForced)> Ends { get; } = [];

        public void OnGameEnd(bool isWin, int score, bool isForced) => Ends.Add((isWin, score, isForced));
    }

    private sealed class FailsOnce : Match3InteractionStrategy
    {
        private bool _hasFailed;

        public override async Task<List<IInteraction>?> Interact(IPlayGameController controller, Tile[] tiles)
        {
            if (_hasFailed) return await base.Interact(controller, tiles);

            _hasFailed = true;
            await controller.Clock.Wait(0.1f);
            throw new InvalidOperationException("Broken.");
        }
    }

    private sealed class Step(string name, List<string> run, StepResult result = StepResult.FINISHED, string? failure = null) : AfterMatchStep
    {
        public override Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
        {
            run.Add(name);
            return failure is null ? Task.FromResult(result)
                : failure == "at once" ? throw new InvalidOperationException("Broken.")
                : FailLater(controller);
        }

        private static async Task<StepResult> FailLater(IPlayGameController controller)
        {
            await controller.Clock.Wait(0.1f);
            throw new InvalidOperationException("Broken.");
        }
    }
}
