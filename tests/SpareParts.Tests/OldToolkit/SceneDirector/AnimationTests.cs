/*
 * Checks animations that move or scale things over time: popups sliding in and out, groups whose
 * items pop up in rows, a fading message and a wobbling thing. Each test builds a small tree,
 * starts or interrupts the animation, steps a number of frames and compares position, scale or
 * opacity with the resting state. The interrupted cases matter most, since a half-finished value
 * must not become the new resting value.
 */
using VelModule.SpriteRoot;

namespace Coppermere.OldToolkit.Tests.SceneDirector;

public sealed class AnimationTests : StageFixture
{
    /// <summary>The screen is 10 units wide and 20 high. The popup opens from the first position and closes to the second.</summary>
    [TestCase(PopupAnimation.DIRECTION.DOWN, 0, 20, 0, -20)]
    [TestCase(PopupAnimation.DIRECTION.RIGHT, -20, 0, 20, 0)]
    [TestCase(PopupAnimation.DIRECTION.NONE, 0, 3, 0, 3)]
    public void Popup_enters_from_outside_and_returns_to_its_position(PopupAnimation.DIRECTION direction, float fromX, float fromY, float toX, float toY)
    {
        World.Screen = new(10, 20);
        // The resting place is deliberately not the origin, so an animation that ends at zero
        // would be noticed.
        var target = new Thing("Content") { Position = new(0, 3) };
        var animation = new PopupAnimation(target) { ShowDirection = direction, CloseDirection = direction };
        Add(new Thing("Popup", animation) { target });

        var showing = animation.CoShowAnimation();
        // No frame has passed yet: the call itself must put the content at its starting point, or
        // it would flash at its resting place.
        Assert.That(target.Position, Is.EqualTo(new Vector2(fromX, fromY)));
        Step(45);
        Assert.That((showing.IsCompleted, target.Position), Is.EqualTo((true, new Vector2(0, 3))));
        var hiding = animation.CoHideAnimation();
        Step(20);
        Assert.That((hiding.IsCompleted, target.Position), Is.EqualTo((true, new Vector2(toX, toY))));
    }

    /// <summary>Items keep their size even if the animation is interrupted and restarted several times.</summary>
    [Test]
    public void Items_pop_up_row_by_row_and_keep_their_size()
    {
        var group = new Thing("Group", new ChainPopBuilder { PopIntervalSec = 0.1f, IgnoreList = ["still"] });
        foreach (var (name, y) in new[] { ("low", 2), ("high", 3), ("beside", 2), ("still", 1) })
            group.Add(new Thing(name, new UIItem()) { Position = new(0, y), Scale = new(2) });
        Add(group);
        Step(4);
        // After four frames the highest item has begun to grow, the two at height 2 are still at
        // zero, and "still" is left alone because of IgnoreList.
        Assert.That(group.Children.Select(item => item.Scale.X > 0), Is.EqualTo(new[] { false, true, false, true }));
        Step(4);
        // Items at the same height belong to one row and must grow in step.
        Assert.That(group.Children[0].Scale, Is.EqualTo(group.Children[2].Scale).And.Not.EqualTo(Vector2.Zero));
        for (var i = 0; i < 3; i++)
        {
            // Hiding after 15 frames can catch items half grown. If that scale were taken as their
            // full size, they would end up smaller than 2.
            group.Active = false;
            group.Active = true;
            Step(15);
        }
        Step(60);
        Assert.That(group.Children.Select(item => item.Scale.X), Is.All.EqualTo(2));
    }

    [TestCase(3, TestName = "Message can be shown again while it fades out")]
    [TestCase(30, TestName = "Message can be shown again after it has faded out")]
    public void Message_can_be_shown_again(int frames)
    {
        var plane = new Thing("Plane", new MeshHolder(Mesh.Square));
        var (circle, text) = (new Thing("Circle"), new Thing("Text"));
        var message = new MessageBlock(circle, text, plane);
        Add(new("Message", message) { circle, text, plane });
        message.Show(Camera.Main);
        // Hiding directly after showing starts the fade, which is still running after 3 frames and
        // over after 30.
        message.Hide();
        Step(frames);
        message.Show(Camera.Main);
        Step(30);
        // A fade left over from Hide would pull the opacity below FadeTarget or end the message.
        Assert.That((message.IsLive, plane.Find<MeshHolder>()!.Tint.A), Is.EqualTo((true, message.FadeTarget)));
    }

    [Test]
    public void Wobbling_thing_gets_its_scale_back_when_hidden()
    {
        var pudding = Add(new("Pudding", new PuddingAnimation()));
        Step(40);
        // This makes sure the wobble has changed the scale, as the last check would otherwise pass
        // without any reset.
        Assert.That(pudding.Scale, Is.Not.EqualTo(Vector2.One));
        pudding.Active = false;
        // There is no step after hiding, so the scale must be restored at that very moment.
        Assert.That(pudding.Scale, Is.EqualTo(Vector2.One));
    }
}
