namespace Custom.Tests.Play;

/// <summary>At the start of a level, its goals are shown in a banner over the board.</summary>
public sealed class StartTests
{
    // The possible move is in the bottom rows, outside the banner.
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
    public void The_banner_closes_automatically()
    {
        Assert.That(_game.Until(() => !AreGoalsShown, frameLimit: 100));
        Assert.That(Pool.GetUsingItems("Mission"), Has.Count.EqualTo(1), "only the goal on the panel is left");
    }

    [Test]
    public void A_move_outside_the_banner_counts_and_closes_it()
    {
        _game.Drag(_game.Session.GetTile(1, 0)!, _game.Session.GetTile(1, 1)!);
        Assert.That(_game.Until(() => HasMoved, frameLimit: 20));
        Assert.That(_game.Until(() => !AreGoalsShown, frameLimit: 20));
    }

    [Test]
    public void A_piece_behind_the_banner_can_be_selected_as_soon_as_the_banner_leaves()
    {
        _game.Step(20); // waits until the banner has arrived
        var hidden = _game.Session.GetTile(1, 3)!;
        _game.Click(hidden);
        Assert.That(CountSelected(), Is.Zero);
        _game.Click(hidden);
        Assert.That((CountSelected(), AreGoalsShown), Is.EqualTo((1, true)));
    }

    [Test]
    public void The_next_level_shows_its_own_goals()
    {
        _game.Open(2);
        _game.Step(3);
        var shown = Pool.GetUsingItems("Mission").ConvertAll(goal => goal.FindBelow<Label>()!.Text);
        Assert.That((AreGoalsShown, shown), Is.EqualTo((true, new[] { "7", "7" })));
    }

    private static int CountSelected() => Pool.GetUsingItems("SelectBlock").Count;
}
