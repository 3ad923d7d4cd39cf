namespace Custom.Tests.Board;

public sealed class GoalTests
{
    [Test]
    public void Counts_are_shown_in_order_whichever_flight_lands_first()
    {
        using var level = new Level("ab/ba");
        var view = ViewFactory.CreateMissionView(level.Session, level.Session.Missions[0]!, level.View.Thing);
        TaskCompletionSource first = new(), second = new(), third = new();
        Task[] counts = [view.CountAfter(first.Task, 5), view.CountAfter(second.Task, 4), view.CountAfter(third.Task, 3)];
        third.SetResult();
        Assert.That(Shown(), Is.Empty);
        first.SetResult();
        Assert.That(Shown(), Is.EqualTo("5"));
        view.Count(6); // the count can also grow, when a new piece for the goal appears during the flights
        Assert.That(Shown(), Is.EqualTo("5"));
        second.SetException(new InvalidOperationException("The flight fails."));
        Assert.That(Shown(), Is.EqualTo("6"), "the last count wins");
        Assert.That(counts[1].IsFaulted, "the caller gets the exception");

        string Shown() => view.Thing.FindBelow<Label>()!.Text;
    }

    [Test]
    public void Goals_to_create_pieces_have_an_icon_and_the_table_knows_every_kind()
    {
        using var level = new Level("ab/ba");
        Assert.That(level.Session.Initializer.MissionTemplates.Keys.Where(kind => GoalIcons.Of(kind) is null), Is.Empty, "kinds that are missing in GoalIcons");
        CustomBombPiece bomb = new(ColorIndex.ALL);
        Assert.That((HasIcon(new CustomDestroyEntityMission(bomb)), HasIcon(new FillEntityMission(bomb))), Is.EqualTo((false, true)));

        bool HasIcon(Mission goal) =>
            ViewFactory.CreateMissionView(level.Session, goal, level.View.Thing).Thing.Child("Icon")!.TryFind<Image>(out var icon) && icon.Enabled;
    }

    [Test]
    public void Fruits_fly_to_their_goal_until_the_level_ends()
    {
        using var level = new Level("++++++/cdbebd/baebde/acbebd/aedbde/dfccec");
        var hud = new Thing("Hud") { Position = new(0, 5) };
        level.World.Scenes.Active.Root.Add(hud);
        level.View.MissionParent = hud;
        var goal = level.Session.Missions[0]!;
        level.View.OnCreateMission(goal);
        var goalView = hud.Children.Single();
        level.Settle();
        level.Swap(0, 3, Direction.RIGHT);
        level.Step(20);
        Assert.That(level.View.CameraOffset.Children.Count(thing => thing.TryFind<CustomEntityView>(out _)), Is.EqualTo(3), "fruits on the way to the goal");

        level.View.ClearAll();
        level.World.Step();
        Assert.That(Pool.GetUsingItems(), Is.Empty);
        Assert.That(goalView.Active, Is.False);
    }
}
