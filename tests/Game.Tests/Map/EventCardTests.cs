namespace Custom.Tests.Map;

public sealed class EventCardTests
{
    private static readonly GameEvent Spin = GameEvents.DailySpin with { Plan = () => new(UnlockLevel: 24), PauseTimerKey = () => "until tomorrow" };

    [TestCase(24, true, null)]
    [TestCase(23, false, "Opens after level 24")]
    public void Only_open_cards_show_a_countdown(int won, bool countsDown, string? reason)
    {
        using var map = new OpenMap(won);
        var card = new EventItem(Spin);
        map.World.Scenes.Active.Root.Add(card);
        card.Redraw();
        Assert.That((card.IsOpen, card.Thing.FindBelow<TimerHolder>() is not null), Is.EqualTo((countsDown, countsDown)));
        Assert.That(card.Thing.FindAllBelow<Label>().Any(label => label.Text == reason), Is.EqualTo(!countsDown));
    }

    [Test]
    public void Open_cards_come_first()
    {
        using var map = new OpenMap(won: 24);
        GameEvent[] cards =
        [
            Spin with { Title = "a", Plan = () => new(UnlockLevel: 40) }, Spin with { Title = "b" },
            Spin with { Title = "c", ClosedReason = () => "Sundays" }, Spin with { Title = "d" },
        ];
        var holder = new EventCardsHolder(cards);
        map.World.Scenes.Active.Root.Add(holder);
        Assert.That(holder.Thing.FindAllBelow<EventItem>().Select(item => item.Thing.Name), Is.EqualTo(new[] { "b", "d", "a", "c" }));
    }

    [Test]
    public void Only_the_next_two_events_are_announced()
    {
        using var map = new OpenMap(won: 24);
        var holder = new EventCardsHolder(
            [.. new[] { 60, 40, 24, 50, 30 }.Select(level => Spin with { Title = $"{level}", Plan = () => new(UnlockLevel: level) })]);
        map.World.Scenes.Active.Root.Add(holder);
        map.Step(Clock.Rate); // waits until the cards are refreshed
        Assert.That(holder.Thing.FindAllBelow<EventItem>().Where(item => item.Thing.Active).Select(item => item.Thing.Name),
            Is.EquivalentTo(new[] { "24", "30", "40" }));
    }

    [Test]
    public void Failing_card_disappears_and_the_others_stay()
    {
        using var map = new OpenMap(won: 24);
        var holder = new EventCardsHolder(
            Spin with { Title = "a", Text = () => throw new FormatException("damaged") }, Spin with { Title = "b" },
            Spin with { Title = "c", Plan = () => new(24) { IsOn = false } });
        map.World.Scenes.Active.Root.Add(holder);
        Assert.That(holder.Thing.FindAllBelow<EventItem>().Where(item => item.Thing.Active).Select(item => item.Thing.Name), Is.EqualTo(new[] { "b" }));
        Assert.That(map.TakeErrors().Single(), Does.Contain("damaged"));
    }
}
