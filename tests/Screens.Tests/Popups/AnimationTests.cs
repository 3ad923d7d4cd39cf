using System.Numerics;
using VelModule.Lynxwood;

namespace Coppermere.Screens.Tests.Popups;

public sealed class AnimationTests : StageFixture
{
    private static readonly Func<Thing, Trait>[] Animations =
    [
        root => new ScaleAnimation(root) { OutDuration = 0.2f, InFadeRoot = true, OutFadeRoot = true },
        root => new SlideAnimation(root) { OutDirection = SlideAnimation.DIRECTION.DOWN },
    ];

    [TestCaseSource(nameof(Animations))]
    public void Popup_has_its_full_size_and_final_position_after_each_opening(Func<Thing, Trait> animation)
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
    public void Top_and_bottom_parts_slide_in_from_their_own_sides()
    {
        var (top, bottom) = (new Thing("top", new Box(10, 100, 0, 590)), new Thing("bottom", new Box(10, 60, 0, -610)));
        var root = new Thing("root") { top, bottom };
        var moves = Add(new("popup", new SlideAnimation(root) { TopSlideRoot = top, BottomSlideRoot = bottom }) { root }).Find<IPopupAnimation>()!;
        for (var i = 0; i < 2; i++)
        {
            moves.AnimationIn();
            Assert.That((top.WorldPosition, bottom.WorldPosition), Is.EqualTo((new Vector2(0, 690), new Vector2(0, -670))));
            Step(40);
            Assert.That((top.WorldPosition, bottom.WorldPosition), Is.EqualTo((new Vector2(0, 590), new Vector2(0, -610))));
            moves.AnimationOut();
            Step(40);
        }
    }

    [Test]
    public void Parts_reach_the_edge_of_a_window_that_grows_during_the_animation()
    {
        var top = new Thing("top", Box.Top(10, 100));
        var root = new Thing("root", new Box(720, 1280)) { top };
        var moves = Add(new("popup", new SlideAnimation(root) { TopSlideRoot = top }) { root }).Find<IPopupAnimation>()!;
        moves.AnimationIn();
        Step(5);
        root.Box!.Size = new(720, 1540);
        Step(40);
        Assert.That(top.WorldPosition.Y, Is.EqualTo(720));
    }

    [Test]
    public void The_screen_stays_dark_between_two_popups()
    {
        Image[] curtains = [Image.Of(Color.Black), Image.Of(Color.Black)];
        var moves = Array.ConvertAll(curtains, curtain =>
        {
            var root = new Thing("root");
            var animation = new ScaleAnimation(root, curtain) { InCurtainAlpha = 0.5f };
            return Add(new("popup", animation) { root, new Thing("Curtain", curtain) }).Find<IPopupAnimation>()!;
        });
        moves[0].AnimationIn();
        Step(40);
        moves[0].AnimationOut();
        Step();
        moves[1].AnimationIn();
        Assert.That(curtains[1].Tint.A, Is.GreaterThan(0.3f));
    }
}
