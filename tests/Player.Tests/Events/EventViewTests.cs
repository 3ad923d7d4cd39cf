using Utility;
using VelModule.Badge;
using VovUzorudid.Store;

namespace Coppermere.Player.Tests;

public sealed class EventViewTests : NewPlayer, IEventView
{
    private int _drawn;

    [Test]
    public void Views_hear_at_once_of_what_the_player_does_and_of_a_new_day_and_others_when_it_has_been_quiet()
    {
        var told = 0;
        EventController.OnEventStatusChanged.AddListener(_ => told++);
        foreach (var one in EventController.ManagedEvents)
        {
            one.Initialize();
            one.AddView(this);
        }
        Assert.That(Draws(() => DailyRewardManager.ReceiveTodayReward()), Is.EqualTo(1));
        Assert.That(Draws(() => Wallet.Gain(Items.Spin, 1, "test")), Is.EqualTo(1));
        Assert.That(Draws(Tomorrow.Await), Is.EqualTo(EventController.ManagedEvents.Count));
        Assert.That(told, Is.Zero);
        Loop.Step(2);
        Assert.That(told, Is.EqualTo(1));

        foreach (var one in EventController.ManagedEvents) one.RemoveView(this);
        Assert.That(Draws(Tomorrow.Await), Is.Zero);
    }

    [Test]
    public void Each_thing_that_waits_has_a_badge_until_it_is_taken()
    {
        PlayerInfo.Clear(25);
        foreach (var one in EventController.ManagedEvents) one.Initialize();
        Assert.That((Badges("events/dailyspin/rewardable"), Badges("events/DailyRewardManager/rewardable"), Badges("events")), Is.EqualTo((1, 1, 2)));
        DailySpinManager.Instance.Spin();
        DailyRewardManager.ReceiveTodayReward();
        Assert.That(Badges("events"), Is.Zero);
        DailySpinManager.AddSpinItem(3);
        Assert.That(Badges("events"), Is.EqualTo(3));
        Pass(minutes: 24 * 60);
        EventController.UpdateBadges();
        Assert.That(Badges("events"), Is.EqualTo(4), "the next day has its gift");

        static int Badges(string path) => BadgeManager.Instance.GetLastNodesCount(BadgeType.RedDot, path);
    }

    void IEventView.Redraw() => _drawn++;

    private int Draws(Action change)
    {
        _drawn = 0;
        change();
        return _drawn;
    }
}
