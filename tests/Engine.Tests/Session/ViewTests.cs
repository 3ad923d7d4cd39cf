namespace Dovudaz.Tests.Session;

/// <summary>The view must not influence the board.</summary>
public sealed class ViewTests
{
    // A bomb and a line piece among pieces that keep falling, to call nearly every method of the view.
    private const string Board = "+  +  +  +  +/a  c  e  b  d/c  *a d  f  b/a  e  |a c  f/b  a  c  d  e/d  f  b  e  c";

    [TestCase("prompt")]
    [TestCase("failing")]
    [TestCase("canceled")]
    [TestCase("forgets tiles")]
    [TestCase("reports tiles twice")]
    [TestCase("fails while it reports")]
    public void Board_is_the_same_with_and_without_a_view(string behavior)
    {
        var (view, fake) = behavior switch
        {
            "failing" => FakeView.Create(() => Task.FromException(new InvalidOperationException("No picture."))),
            "canceled" => FakeView.Create(() => Task.FromCanceled(new(canceled: true))),
            "forgets tiles" => FakeView.Create(report: (_, _) => { }),
            "reports tiles twice" => FakeView.Create(report: (tile, complete) =>
            {
                complete(tile);
                complete(tile);
            }),
            "fails while it reports" => FakeView.Create(report: (_, _) => throw new InvalidOperationException("No effect.")),
            _ => FakeView.Create(),
        };
        using ErrorLog log = new();
        TestBoard seen = new(Board, view: view);
        TestBoard unseen = new(Board);
        foreach (var board in new[] { seen, unseen }) board.Swap(1, 1, Direction.UP);

        Assert.Multiple(() =>
        {
            Assert.That(seen.ToString(), Is.EqualTo(unseen.ToString()));
            Assert.That(seen.Session.Random.ReferenceCount, Is.EqualTo(unseen.Session.Random.ReferenceCount), "draws");
            Assert.That(seen.Session.Score, Is.EqualTo(unseen.Session.Score));
            Assert.That(fake.Calls, Does.Contain(nameof(IPlayGameView.OnPrepareAbility)));
        });
    }

    [Test]
    public void Match_can_end_on_another_thread()
    {
        using ErrorLog log = new();
        TestBoard? board = null;
        var (view, fake) = FakeView.Create(() => board?.Session.Clock.Wait(0.1f) ?? Task.CompletedTask);
        board = new("aab/bca", view: view);
        Run(() =>
        {
            board.Session.HandleUserInput([board[2, 0], board[2, 1]]);
            while (!fake.Calls.Contains(nameof(IPlayGameView.OnMatch))) board.Session.Update();
        });
        Run(() => board.Session.Settle());
        Assert.That((board.ToString(), log.Errors.Count), Is.EqualTo((".../bcb", 0)));

        // Runs the work on a new thread and waits for it. On NUnit's thread, code after an await would continue on a thread of the pool.
        static void Run(Action work)
        {
            Thread thread = new(() => work());
            thread.Start();
            thread.Join();
        }
    }

    [Test]
    public void During_a_swap_input_is_ignored_and_a_booster_waits()
    {
        TaskCompletionSource swap = new();
        var (view, fake) = FakeView.Create(() => swap.Task);
        TestBoard board = new("ccb/aab/bca", view: view);
        var session = board.Session;
        session.HandleUserInput([board[0, 0], board[0, 1]]);
        session.HandleUserInput([board[2, 0], board[2, 1]]);
        session.UseAbility(new RemoveLineAbility(LineDirection.VERTICAL, includeCenter: true), [board[2, 0]]);
        Assert.That(fake.Calls.Count(call => call == nameof(IPlayGameView.OnSwap)), Is.EqualTo(1));

        swap.SetResult();
        Assert.That(session.Settle());
        Assert.That(board.ToString(), Is.EqualTo("c../ac./bca"), "the swap was undone, then the booster cleared its column");
        Assert.That(session.AllowedMove, Is.EqualTo(20), "neither spends a move");
    }

    [Test]
    public void A_move_is_not_reported_if_the_player_leaves_during_the_swap()
    {
        var (view, fake) = FakeView.Create();
        fake.SetAnimation(nameof(IPlayGameView.OnSwap), () => new TaskCompletionSource().Task);
        TestBoard board = new("aab/bca", view: view);
        MoveCounter counter = new();
        board.Session.SubjectManager.SubscribeSubjects(counter);
        board.Session.HandleUserInput([board[2, 0], board[2, 1]]);
        board.Session.DestroySelf();
        Assert.That(counter.Moves, Is.Zero);
    }

    private sealed class MoveCounter : IAllowedMoveEvent
    {
        public int Moves { get; private set; }

        public void OnDecreaseAllowedMove(int newCount) => Moves++;
    }
}
