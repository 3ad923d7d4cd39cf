using VelModule.Core;

namespace Coppermere.Screens.Tests.Locks;

public sealed class LockTests : StageFixture
{
    [Test]
    public void ScreenLock_is_a_switch_but_ScreenMultiLock_counts()
    {
        ScreenLock.Lock();
        ScreenLock.Lock("Wait");
        ScreenMultiLock.Lock();
        ScreenMultiLock.Lock();
        ScreenLock.Unlock();
        ScreenMultiLock.Unlock();
        Assert.That((ScreenLock.IsLock, ScreenMultiLock.IsLock), Is.EqualTo((false, true)));
        ScreenMultiLock.Unlock();
        ScreenMultiLock.Unlock();
        Assert.That(ScreenMultiLock.IsLock, Is.False);
        using (new ScreenMultiLock()) Assert.That(ScreenMultiLock.IsLock, "one unlock too many doesn't undo the next lock");
        Assert.That(ScreenMultiLock.IsLock, Is.False);
    }

    [TestCase(true, false, "Wait", true)]
    [TestCase(false, true, "", true)]
    [TestCase(false, false, "", false)]
    public void A_lock_shows_its_message_only_on_the_curtain(bool curtain, bool indicator, string message, bool wheel)
    {
        ScreenLock.Lock("Before");
        ScreenLock.Lock(curtain, "Wait", indicator);
        if (curtain) Assert.That(ScreenLock.Text, Is.EqualTo("Wait"));
        var overlay = World.Scenes.Persistent.Root.Child(nameof(IndicatorWithMessage))!;
        Assert.That((overlay.FindBelow<Label>()?.Text, overlay.Child("Wheel")!.IsLive), Is.EqualTo((message, wheel)));
    }

    [Test]
    public void Invisible_lock_blocks_touches()
    {
        var clicks = 0;
        Add(new("Screen", new Canvas()) { new Thing("Button", new Box(200, 100), new Image(), new Button(() => clicks++)) });
        using (new ScreenLock()) Click();
        Assert.That(clicks, Is.Zero);
        Click();
        Assert.That(clicks, Is.EqualTo(1));

        void Click()
        {
            World.Input.ReportDown(new(0, 0));
            World.Input.ReportUp(new(0, 0));
            Step(2);
        }
    }

    [Test]
    public void The_back_key_goes_to_the_top_listener_unless_it_is_locked()
    {
        var notified = new List<int>();
        var handler = EscapeButtonHandler.Instance;
        handler.PushListener(new Listener(() => notified.Add(1)));
        handler.PushListener(new Listener(() => notified.Add(2)));
        handler.Unlock();
        handler.Lock();
        PressEscape();
        Assert.That(notified, Is.Empty, "one unlock too many doesn't undo the next lock");
        handler.Unlock();
        PressEscape();
        Assert.That(notified, Is.EqualTo(new[] { 2 }));
    }

    private sealed class Listener(Action onEscape) : IEscapeListener
    {
        public void OnEscape() => onEscape();
    }
}
