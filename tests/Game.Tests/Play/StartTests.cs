namespace Custom.Tests.Play;

/// <summary>The goals stand before the middle of the board when a level starts.</summary>
public sealed class StartTests
{
    // At the very bottom three strawberries wait for a move.
    private const string Tall = "moves: 9\ngoal: destroy a 9\ncolors: c d e f\n\nboard:\n++++\ncdcd\nefef\ncdcd\nefef\ncdcd\naead\neacf\n";

    private PlayedGame _game;

    private static bool AreGoalsShown => PlayedGame.Popup == nameof(StartMissionHolderPopup);

    private bool HasMoved => _game.Session.GetCurrentStateIndex() != GameStateIndex.READY;

    [SetUp]
    public void Open()
    {
        _game = new(Tall, Tall.Replace("a 9", "a 7", StringComparison.Ordinal));
        _game.Open(1);
        Assert.That(_game.Until(() => !HasMoved, frameLimit: 20) && AreGoalsShown);
    }

    [TearDown]
    public void Close() => _game.Dispose();

    [Test]
    public void They_go_by_themselves()
    {
        Assert.That(_game.Until(() => !AreGoalsShown, frameLimit: 100));
        Assert.That(Pool.GetUsingItems("Mission"), Has.Count.EqualTo(1), "that on the panel stays");
    }

    [Test]
    public void A_first_move_beside_them_counts_and_sends_them_away()
    {
        _game.Drag(_game.Session.GetTile(1, 0)!, _game.Session.GetTile(1, 1)!);
        Assert.That(_game.Until(() => HasMoved, frameLimit: 20));
        Assert.That(_game.Until(() => !AreGoalsShown, frameLimit: 20));
    }

    [Test]
    public void A_fruit_behind_them_can_be_touched_as_soon_as_they_leave()
    {
        _game.Step(20); // until they stand there
        var hidden = _game.Session.GetTile(1, 3)!;
        _game.Click(hidden);
        Assert.That(CountSelected(), Is.Zero);
        _game.Click(hidden);
        Assert.That((CountSelected(), AreGoalsShown), Is.EqualTo((1, true)));
    }

    [Test]
    public void The_next_level_shows_its_own()
    {
        _game.Open(2);
        _game.Step(3);
        var shown = Pool.GetUsingItems("Mission").ConvertAll(goal => goal.FindBelow<Label>()!.Text);
        Assert.That((AreGoalsShown, shown), Is.EqualTo((true, new[] { "7", "7" })));
    }

    private static int CountSelected() => Pool.GetUsingItems("SelectBlock").Count;
}
