using System.Numerics;

namespace Coppermere.Stage.Tests;

public sealed class ScrollTests
{
    private World _world;
    private Scroll _list;
    private int _clicks;

    // The contents are 1000 units long, of which 400 are visible.
    [SetUp]
    public void Open()
    {
        _clicks = 0;
        _world = new();
        _list = new(Vector2.UnitY);
        var rows = new Thing("rows", new Box(300, 400), _list);
        for (var i = 0; i < 10; i++) rows.Add(new Thing("row", Box.Top(300, 100, y: 100 * i), new Image(), new Button(() => _clicks++)));
        _world.Scenes.Persistent.Root.Add(new Thing("canvas", new Canvas()) { rows });
        _world.Step();
    }

    [TearDown]
    public void Close() => _world.Dispose();

    [Test]
    public void The_list_follows_a_drag_and_stops_with_it()
    {
        Drag(from: 0, to: 1, steps: 10);
        Step(30);
        Lift();
        Step(60);
        Assert.That(_list.Offset, Is.EqualTo(90).Within(1), "the first tenth only starts the drag");
        Assert.That(_clicks, Is.Zero);
    }

    [Test]
    public void A_press_stops_the_gliding_list_without_a_click()
    {
        Drag(from: 0, to: 1, steps: 5);
        Lift();
        Step(6);
        var offset = _list.Offset;
        Assert.That(offset, Is.GreaterThan(150));
        Press(0);
        Lift();
        Step(60);
        Assert.That((_list.Offset - offset, _clicks), Is.EqualTo((0f, 0)).Using<float>((a, b) => Math.Abs(a - b) < 40));
        Press(0);
        Lift();
        Assert.That(_clicks, Is.EqualTo(1), "a list at rest can be clicked");
    }

    [Test]
    public void The_list_springs_back_at_its_ends()
    {
        Drag(from: 1, to: -1, steps: 10);
        Assert.That(_list.Offset, Is.InRange(-160, -40));
        Lift();
        Step(120);
        Assert.That(_list.Offset, Is.Zero);

        Drag(from: -1, to: 1.9f, steps: 3); // a fast drag, released while moving
        Lift();
        var farthest = 0f;
        for (var i = 0; i < 200; i++)
        {
            Step(1);
            farthest = Math.Max(farthest, _list.Offset);
        }
        Assert.That(farthest, Is.InRange(601, 760));
        Assert.That(_list.Offset, Is.EqualTo(600));
    }

    [Test]
    public void Fast_movements_stop_shortly_beyond_an_end()
    {
        Press(1.9f);
        Move(new(0, 1.7f));
        Move(new(0, -2)); // pulls the list by almost its whole height within one frame
        Assert.That(_list.Offset, Is.EqualTo(-160));
        Move(new(0, -1));
        Assert.That(_list.Offset, Is.EqualTo(-60).Within(0.1), "the list follows the pointer back");
        Lift();

        _list.Length = 9000;
        _list.JumpTo(3000);
        Drag(from: 1.9f, to: -7, steps: 3);
        Lift();
        var farthest = 0f;
        for (var i = 0; i < 200; i++)
        {
            Step(1);
            farthest = Math.Min(farthest, _list.Offset);
        }
        Assert.That((farthest, _list.Offset), Is.EqualTo((-87f, 0f)).Using<float>((a, b) => Math.Abs(a - b) < 1));
    }

    [Test]
    public void The_list_stays_in_place_when_its_rows_are_replaced()
    {
        var rows = new Thing("rows", new Box(300, 400), new Column { Align = Align.Top }, _list = new(Vector2.UnitY));
        _world.Scenes.Persistent.Root.Add(new Thing("canvas", new Canvas()) { rows });
        Fill();
        _list.JumpTo(500);
        Fill();
        Assert.That(_list.Offset, Is.EqualTo(500));

        void Fill()
        {
            rows.Clear();
            for (var i = 0; i < 10; i++) rows.Add(new Thing("row", new Box(300, 100)));
            Step(1);
        }
    }

    [Test]
    public void The_wheel_scrolls_only_to_the_end()
    {
        _world.Input.ReportWheel(-1);
        Step(90);
        Assert.That(_list.Offset, Is.InRange(100, 300));
        _world.Input.ReportWheel(-9);
        Step(90);
        Assert.That(_list.Offset, Is.EqualTo(600));
    }

    [Test]
    public void A_sideways_drag_scrolls_the_pages_around_the_list()
    {
        var pages = new Scroll(-Vector2.UnitX) { Length = 1440 };
        var outer = new Thing("pages", Box.Fill(), pages);
        _world.Scenes.Persistent.Root.Child("canvas")!.Add(outer);
        _list.Thing.MoveTo(outer);
        Press(0);
        for (var i = 1; i <= 10; i++) Move(new(-0.1f * i, 0.02f * i));
        Step(10);
        Assert.That((_list.Offset, pages.Offset), Is.EqualTo((0f, 90f)).Using<float>((a, b) => Math.Abs(a - b) < 1));
    }

    private void Step(int frames)
    {
        for (; frames > 0; frames--) _world.Step();
    }

    private void Drag(float from, float to, int steps)
    {
        Press(from);
        for (var i = 1; i <= steps; i++) Move(new(0, float.Lerp(from, to, (float)i / steps)));
    }

    private void Press(float y)
    {
        _world.Input.ReportDown(new(0, y));
        Step(1);
    }

    private void Move(Vector2 point)
    {
        _world.Input.ReportMove(point);
        Step(1);
    }

    private void Lift()
    {
        _world.Input.ReportUp(_world.Input.Pointer);
        Step(1);
    }
}
