using Utility;
using VelModule.Badge;
using VovUzorudid.Store;

namespace Coppermere.Player.Tests;

public sealed class EventViewTests : NewPlayer, IEventView
{
    private int _drawn;

    [Test]
    public void Views_are_updated_at_once_and_other_listeners_after_a_pause()
    {
        var notifications = 0;
        EventController.OnEventStatusChanged.AddListener(_ => notifications++);
        foreach (var controller in EventController.ManagedEvents)
        {
            controller.Initialize();
            controller.AddView(this);
        }
        Assert.That(Draws(() => DailyRewardManager.ReceiveTodayReward()), Is.EqualTo(1));
        Assert.That(Draws(() => Wallet.Gain(Items.Spin, 1, "test")), Is.EqualTo(1));
        Assert.That(Draws(Tomorrow.Start), Is.EqualTo(EventController.ManagedEvents.Count));
        Assert.That(notifications, Is.Zero);
        Loop.Step(2);
        Assert.That(notifications, Is.EqualTo(1));

        foreach (var controller in EventController.ManagedEvents) controller.RemoveView(this);
        Assert.That(Draws(Tomorrow.Start), Is.Zero);
    }

    [Test]
    public void Each_waiting_reward_has_a_badge_until_it_is_taken()
    {
        EventDays.Open(nameof(DailySpinManager), nameof(DailyRewardManager));
        PlayerInfo.Clear(25);
        foreach (var controller in EventController.ManagedEvents) controller.Initialize();
        Assert.That((Badges("events/dailyspin/rewardable"), Badges("events/DailyRewardManager/rewardable"), Badges("events")), Is.EqualTo((1, 1, 2)));
        DailySpinManager.Instance.Spin();
        DailyRewardManager.ReceiveTodayReward();
        Assert.That(Badges("events"), Is.Zero);
        DailySpinManager.AddSpinItem(3);
        Assert.That(Badges("events"), Is.EqualTo(3));
        Pass(minutes: 24 * 60);
        EventController.UpdateBadges();
        Assert.That(Badges("events"), Is.EqualTo(4), "there is a new daily reward");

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
