using VelModule.Lynxwood;
using VelModule.TWPool;

namespace Coppermere.SpareParts.Tests;

public sealed class PopupTests : StageFixture
{
    [Test]
    public void Pool_policy_reuses_popups()
    {
        World.Templates.Add("A", () => new("any", new PlainPopup()));
        PopupManager.MemoryPolicy = new PopupPoolPolicy();
        PopupManager.Show("A");
        var first = PopupManager.CurrentPopup;
        PopupManager.Close();
        Assert.That((first!.IsLive, Pool.GetPreparedItemCount("A")), Is.EqualTo((false, 1)));
        PopupManager.Show("A");
        Assert.That((first.IsLive, PopupManager.CurrentPopup), Is.EqualTo((true, first)));
    }

    [Test]
    public void Canvas_popup_keeps_running_while_it_is_hidden()
    {
        World.Templates.Add("Clock", () => new("any", new Canvas(), new ClockPopup()) { new Thing("Face", new Box(100, 100), new TouchArea()) });
        PopupManager.Show("Clock");
        var clock = (ClockPopup)PopupManager.CurrentPopup!;
        for (var time = 1; time <= 2; time++)
        {
            Assert.That(IsSeen(), Is.True);
            PopupManager.Close(destroy: false);
            var before = clock.Ticks;
            Step(3);
            Assert.That((IsSeen(), clock.Ticks - before, PopupManager.CurrentPopup), Is.EqualTo((false, 3, (PopupHandler?)null)));
            PopupManager.Show("Clock");
            Assert.That(PopupManager.CurrentPopup, Is.SameAs(clock));
        }

        bool IsSeen() => World.Touch.Find("", default) is not null;
    }

    [Test]
    public void Default_animation_grows_the_popup_and_closes_it_at_once()
    {
        var root = new Thing("root");
        var animation = Add(new("popup", new DefaultAnimation(root)) { root }).Find<IPopupAnimation>()!;
        for (var i = 0; i < 2; i++)
        {
            var entering = animation.AnimationIn();
            Assert.That(root.Scale, Is.Not.EqualTo(Vector2.One));
            Step(40);
            Assert.That((entering.IsCompleted, root.Scale), Is.EqualTo((true, Vector2.One)));
            Assert.That(animation.AnimationOut().IsCompleted);
        }
    }

    private sealed class PlainPopup : PopupHandler;

    /// <summary>Popup that counts the frames in which it is active.</summary>
    private sealed class ClockPopup : CanvasPopupHandler
    {
        public int Ticks { get; private set; }

        protected override void OnUpdate() => Ticks++;
    }
}
