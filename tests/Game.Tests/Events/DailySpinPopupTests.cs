using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Events;

public sealed class DailySpinPopupTests
{
    private GameScreen _game;

    [SetUp]
    public void Open()
    {
        _game = new();
        EventDays.Open(nameof(DailySpinManager));
    }

    [TearDown]
    public void Close() => _game.Dispose();

    [Test]
    public void Wheel_stops_at_the_prize()
    {
        var wheel = new Wheel(1, 0);
        _game.World.Scenes.Active.Root.Add(wheel);
        for (var slice = 0; slice < RewardTables.Wheel.Rewards.Count; slice++)
        {
            var turn = wheel.Turn(RewardTables.Wheel.Rewards[slice]);
            Assert.That(_game.Until(() => turn.IsCompleted));
            var angle = wheel.Thing.FindAllBelow<Image>().First(image => image.Thing.Name == "Disc").Thing.Angle;
            Assert.That((int)((angle + 360) % 360 / 45), Is.EqualTo(slice));
        }
    }

    [Test]
    public void Prize_is_booked_before_the_wheel_stops_and_a_video_brings_another()
    {
        RewardVideoAds.Source = new WatchedVideos();
        var owned = Owned();
        DailySpinPopup.Kind.Show().Forget();
        Assert.That(_game.Until(() => PopupManager.CurrentPopup is DailySpinPopup && !PopupManager.IsChanging));
        _game.Step();
        _game.Press("Spin");
        Assert.That((Owned() > owned, DailySpinManager.Instance.SpinCount), Is.EqualTo((true, 0)));
        owned = Owned();
        Assert.That(_game.Until(() => !ScreenMultiLock.IsLock));
        _game.Step();
        _game.Press("<sprite=2> Spin again");
        Assert.That(Owned(), Is.GreaterThan(owned));
        Assert.That(_game.Until(() => !ScreenMultiLock.IsLock));
        _game.PressEscape();
        Assert.That(_game.Until(() => PopupManager.CurrentPopup is null));
    }

    [Test]
    public void Season_that_starts_in_an_open_popup_adds_no_button_without_a_price()
    {
        var day = DateTimeWrapper.Tomorrow;
        EventDays.Plan("DailySpinManager 0 on", $"HolidayQuestManager 0 on {day:yyyy-MM-dd} {day.AddDays(9):yyyy-MM-dd}");
        EventDays.GoTo(DateTimeWrapper.Today.DayOfWeek);
        DailySpinPopup.Kind.Show().Forget();
        Assert.That(_game.Until(() => PopupManager.CurrentPopup is DailySpinPopup && !PopupManager.IsChanging));
        EventDays.PassMidnight();
        while (DailySpinManager.Instance.Spin() is not null) { }
        _game.Step();
        Assert.That(Season.Current, Is.EqualTo(Season.Holiday));
        Assert.That(PopupManager.CurrentPopup!.Thing.FindAllBelow<TextButton>().Select(button => button.Text), Is.EqualTo(["+3 <sprite=1>  <sprite=0> 100"]));
    }

    private static int Owned() => Wallet.Inventory.Where(item => item.Id != "dailyspin").Sum(item => item.Count);
}
