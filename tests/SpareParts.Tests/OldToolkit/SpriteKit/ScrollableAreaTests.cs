/*
 * Checks scrolling lists: resistance beyond the ends, gliding and springing back, the scroll bar,
 * and the choice of a page after a swipe. Make builds a list that is 10 units high with content of
 * 40, and Swipe moves the pointer over it frame by frame. Swipe leaves the pointer down, so a test
 * must call ReportUp to end the drag, or can call Swipe again to continue it. The rules for
 * resistance and page choice are tested directly, without a list on the stage.
 */
using VelModule.SpriteRoot;

namespace Coppermere.OldToolkit.Tests.SpriteKit;

public sealed class ScrollableAreaTests : StageFixture
{
    [TestCase(-20, -3.304f)]
    [TestCase(5, 5)]
    [TestCase(60, 33.304f)]
    public void List_resists_being_dragged_beyond_its_ends(float dragged, float offset)
    {
        var swipe = new SwipeMotion { MaxOffset = 30, VisibleLength = 10, Offset = dragged };
        swipe.ApplyResistance();
        // The case of 60 is 30 beyond the end and -20 is 20 before the start, yet both move the
        // list about 3.3 units past it. The offset 5 lies within the range and stays as it is.
        Assert.That(swipe.Offset, Is.EqualTo(offset).Within(0.4f));
    }

    [Test]
    public void List_follows_the_finger_glides_on_and_springs_back()
    {
        var area = Make(-2);
        Swipe(-2, 0, 3);
        // The content has followed the finger one to one, from 0 to 3.
        Assert.That((area.Content.Position.Y, area.IsMovingScroll), Is.EqualTo((3f, true)));
        World.Input.ReportUp(new(-2, 3));
        Step(20);
        Assert.That((area.Content.Position.Y > 3.5f, area.IsMovingScroll), Is.EqualTo((true, false)));

        // Going back to the start makes the next swipe pull the list beyond its end at once.
        area.Value = 0;
        Swipe(-2, 3, -5);
        // The finger moves 8 units, but resistance must keep the list within 4 units of its start.
        Assert.That(area.Content.Position.Y, Is.InRange(-4, 0));
        World.Input.ReportUp(new(-2, -5));
        Step(120);
        Assert.That(area.Content.Position.Y, Is.EqualTo(0).Within(0.01f));
    }

    [Test]
    public void List_that_was_hidden_during_a_drag_returns_from_beyond_its_end()
    {
        var area = Make(-2);
        Swipe(-2, 3, -3);
        // The list is hidden while held, so it does not see the finger being lifted.
        area.Thing.Active = false;
        World.Input.ReportUp(new(-2, -3));
        Step(2);
        area.Thing.Active = true;
        // No frame passes after showing the list, so it must be back in range immediately and not
        // spring back visibly.
        Assert.That(area.Content.Position.Y, Is.Zero);
    }

    [TestCase(true, TestName = "Scroll bar disappears when the player stops the list")]
    [TestCase(false, TestName = "Scroll bar disappears when code moves the list")]
    public void Scroll_bar_disappears_with_the_movement(bool byPlayer)
    {
        var area = Make(-2);
        Swipe(-2, 0, 3);
        World.Input.ReportUp(new(-2, 3));
        Step(5);
        // The bar must be visible first, or its disappearance would prove nothing.
        Assert.That(Opacity(), Is.GreaterThan(0));
        // A swipe from 3 to 3 is a touch without movement, which stops the gliding list.
        if (byPlayer) Swipe(-2, 3, 3);
        else area.Value = 0;
        World.Input.ReportUp(new(-2, 3));
        Step(60);
        Assert.That(Opacity(), Is.Zero);

        float Opacity() => area.ScrollBar!.Thing.FindBelow<MeshHolder>()!.Tint.A;
    }

    [Test]
    public void Only_one_list_moves_at_a_time_and_tiny_movements_are_ignored()
    {
        var (first, second) = (Make(-2), Make(2));
        Swipe(-2, 0, 0.05f);
        Assert.That(first.Content.Position.Y, Is.Zero);
        // The pointer is still down, so this continues the same drag, now far enough to count as
        // scrolling.
        Swipe(-2, 0.05f, 2);
        // Asked on behalf of the second list, the answer is true because the first one is moving.
        Assert.That(UIManager.Instance.IsalreadyScrolling(second), Is.True);
        World.Input.ReportUp(new(-2, 2));
        Step();
        Assert.That(UIManager.Instance.IsalreadyScrolling(second), Is.False);
    }

    [Test]
    public void Scroll_bar_waits_for_a_camera_and_shrinks_beyond_the_ends()
    {
        var bar = new UIScrollbarExt();
        var thing = Add(new("Bar", bar));
        Assert.That(bar.ScrollbarWidth, Is.Zero);
        var screen = Add(SceneDirector.OldScreen.Make("Screen", []));
        // Moving the bar below a screen gives it what it needs to work out its width, which was
        // zero until now.
        thing.MoveTo(screen);
        Assert.That(bar.ScrollbarWidth, Is.EqualTo(0.0315f).Within(0.0001f));

        bar.InitScrollBar(10, 1000);
        Assert.That(bar.ThumbImgLength, Is.EqualTo(0.95f).Within(0.001f));
        bar.SetPercentWithoutEvent(-0.005f);
        Step();
        // Being half a percent before the start costs the thumb 0.5 of its 0.95 units.
        Assert.That(bar.ThumbImgLength, Is.EqualTo(0.45f).Within(0.001f));
    }

    /// <summary>The swipe starts on the second of five pages. Its length is a share of the whole list.</summary>
    [TestCase(0.03f, 1, 1)]
    [TestCase(0.1f, 1, 2)]
    [TestCase(-0.1f, 1, 0)]
    [TestCase(0.02f, 0.1f, 2)]
    [TestCase(0.002f, 0.1f, 1)]
    public void Swipe_leads_to_the_neighboring_page_or_back(float delta, float seconds, int page) =>
        Assert.That(new PageSwipeRules().Choose(1, null, delta, seconds, 0.25f), Is.EqualTo(page));

    private ScrollableArea Make(float x)
    {
        var (background, content) = (new UIItem { RegisterPressFromChildren = true, IsHoverEnabled = true }, new Thing("Content"));
        var area = new ScrollableArea(content, background) { CreateAutoScrollBar = true };
        // Lists are 3 units wide, so at -2 and 2 they cover -3.5 to -0.5 and 0.5 to 3.5 and do not
        // overlap.
        Add(new Thing("List", new Box(3, 10), background, area) { content }).Position = new(x, 0);
        area.SetLengths(40, 10);
        Step();
        return area;
    }

    private void Swipe(float x, float from, float to)
    {
        // A pointer that is already down is kept, so a second call continues the drag instead of
        // starting a new one.
        if (!World.Input.PointerIsDown) World.Input.ReportDown(new(x, from));
        Step();
        for (var i = 1; i <= 10; i++)
        {
            // Ten equal moves with a frame after each let the list see a steady speed: 0 to 3
            // gives 0.3 units per frame.
            World.Input.ReportMove(new(x, float.Lerp(from, to, i / 10f)));
            Step();
        }
    }
}
