using VelModule.Core;

namespace Coppermere.Screens.Tests.Locks;

public sealed class LockTests : StageFixture
{
    [Test]
    public void One_lock_is_a_switch_and_the_other_counts()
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

    [Test]
    public void The_back_key_goes_to_the_top_listener_unless_it_is_locked()
    {
        var heard = new List<int>();
        var handler = EscapeButtonHandler.Instance;
        handler.PushListener(new Listener(() => heard.Add(1)));
        handler.PushListener(new Listener(() => heard.Add(2)));
        handler.Unlock();
        handler.Lock();
        PressEscape();
        Assert.That(heard, Is.Empty, "one unlock too many doesn't undo the next lock");
        handler.Unlock();
        PressEscape();
        Assert.That(heard, Is.EqualTo(new[] { 2 }));
    }

    private sealed class Listener(Action onEscape) : IEscapeListener
    {
        public void OnEscape() => onEscape();
    }
}
