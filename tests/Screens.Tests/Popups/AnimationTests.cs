using System.Numerics;
using VelModule.Lynxwood;

namespace Coppermere.Screens.Tests.Popups;

public sealed class AnimationTests : StageFixture
{
    private static readonly Func<Thing, Trait>[] Animations =
    [
        root => new DefaultAnimation(root),
        root => new ScaleAnimation(root) { OutDuration = 0.2f, InFadeRoot = true, OutFadeRoot = true },
        root => new SlideAnimation(root) { OutDirection = SlideAnimation.DIRECTION.DOWN },
    ];

    [TestCaseSource(nameof(Animations))]
    public void A_popup_comes_to_rest_in_full_each_time_it_is_shown(Func<Thing, Trait> animation)
    {
        var root = new Thing("root");
        var popup = Add(new("popup", animation(root)) { root });
        var moves = popup.Find<IPopupAnimation>()!;
        for (var i = 0; i < 2; i++)
        {
            var entering = moves.AnimationIn();
            Assert.That((root.Position, root.Scale), Is.Not.EqualTo((Vector2.Zero, Vector2.One)));
            Step(40);
            Assert.That(entering.IsCompleted);
            Assert.That((root.Position, root.Scale), Is.EqualTo((Vector2.Zero, Vector2.One)));
            var leaving = moves.AnimationOut();
            Step(40);
            Assert.That(leaving.IsCompleted);
        }
    }

    [Test]
    public void The_screen_stays_dark_between_two_popups()
    {
        Image[] curtains = [Image.Of(Color.Black), Image.Of(Color.Black)];
        var moves = Array.ConvertAll(curtains, curtain =>
        {
            var root = new Thing("root");
            return Add(new("popup", new ScaleAnimation(root, curtain) { InCurtainAlpha = 0.5f }) { root, new Thing("Curtain", curtain) }).Find<IPopupAnimation>()!;
        });
        moves[0].AnimationIn();
        Step(40);
        moves[0].AnimationOut();
        Step();
        moves[1].AnimationIn();
        Assert.That(curtains[1].Tint.A, Is.GreaterThan(0.3f));
    }
}
