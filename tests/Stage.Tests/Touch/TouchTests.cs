using System.Numerics;

namespace Coppermere.Stage.Tests;

public sealed class TouchTests
{
    private readonly List<string> _events = [];
    private World _world;
    private Thing _canvas;

    private string Events
    {
        get
        {
            var events = string.Join(' ', _events);
            _events.Clear();
            return events;
        }
    }

    [SetUp]
    public void Open()
    {
        _events.Clear();
        _world = new();
        _canvas = new("canvas", new Canvas());
        _world.Scenes.Persistent.Root.Add(_canvas);
    }

    [TearDown]
    public void Close() => _world.Dispose();

    [Test]
    public void Only_the_topmost_thing_gets_a_touch()
    {
        var root = _world.Scenes.Persistent.Root;
        root.Add(new Thing("board", new TouchArea(7, 12) { SortingLayer = "Background" }, new EventRecorder("board", _events)));
        Tap(0, 0);
        Assert.That(Events, Is.EqualTo("board+ board:press board:release board:click"));

        var clear = new Opacity(0);
        var popup = new Thing("popup", new Box(200, 200), clear, new Image()); // an invisible popup still takes touches
        _canvas.Add(popup);
        _canvas.Add(new Thing("button", new Box(50, 50), new Image(), new EventRecorder("button", _events)) { new Thing("text", new Image()) });
        Tap(0, 0);
        Assert.That(Events, Is.EqualTo("board- button+ button:press button:release button:click"));
        Tap(0.9f, 0);
        Assert.That(Events, Is.EqualTo("button-"));

        popup.Find<Image>()!.TakesTouches = false;
        root.Child("board")!.Find<TouchArea>()!.SortingLayer = "Front";
        Tap(0, 0);
        Assert.That(Events, Is.EqualTo("board+ board:press board:release board:click"));
    }

    [Test]
    public void Things_with_a_scale_of_0_take_no_touch()
    {
        _canvas.Add(new Thing("button", new Box(50, 50), new Image(), new EventRecorder("button", _events)));
        _canvas.Add(new Thing("picture", new Box(50, 50), new Image()) { Scale = Vector2.Zero });
        _world.Scenes.Persistent.Root.Add(new Thing("board", new TouchArea(7, 12) { SortingLayer = "Front" }) { Scale = Vector2.Zero });
        Tap(0, 0);
        Assert.That(Events, Is.EqualTo("button+ button:press button:release button:click"));
    }

    [Test]
    public void A_touch_passes_through_a_hole()
    {
        var hole = new Mask(Picture.Of("hole", new Texture(50, 50)));
        _canvas.Add(new Thing("play", new Box(50, 50), new Image(), new EventRecorder("play", _events)));
        _canvas.Add(new Thing("hole", new Box(30, 30), hole));
        _canvas.Add(new Thing("dark", Box.Fill(), new Image { Clipping = new(hole, ClippingSide.Outside) }));
        Tap(0.2f, 0);
        Assert.That(Events, Is.Empty);
        Tap(0.1f, 0);
        Assert.That(Events, Is.EqualTo("play+ play:press play:release play:click"));
    }

    [Test]
    public void Things_of_a_layer_are_found_even_if_covered()
    {
        _world.Scenes.Persistent.Root.Add(new Thing("board", new TouchArea(7, 12))
        {
            new Thing("left", new TouchArea(1, 1)) { Layer = "Tile", Position = new(-1, 0) },
            new Thing("right", new TouchArea(1, 1)) { Layer = "Tile" },
        });
        _canvas.Add(new Thing("curtain", new TouchArea()));
        Assert.That(_world.Touch.Find("Tile", new(-0.6f, 0.4f))?.Name, Is.EqualTo("left"));
        Assert.That(_world.Touch.Find("Tile", new(-0.4f, 0.4f))?.Name, Is.EqualTo("right"));
        Assert.That(_world.Touch.Find("Tile", new(2, 0)), Is.Null);
    }

    [Test]
    public void A_click_needs_press_and_release_on_the_same_thing()
    {
        _canvas.Add(new Thing("a", new Box(100, 100), new Image(), new EventRecorder("a", _events)));
        _canvas.Add(new Thing("b", new Box(100, 100, x: 100), new Image(), new EventRecorder("b", _events)));
        Press(0, 0);
        Assert.That(Events, Is.EqualTo("a+ a:press")); // the press is reported in the same frame
        Move(1, 0);
        Lift(1, 0);
        Assert.That(Events, Is.EqualTo("a- b+ a:release"));

        Press(1, 0);
        Move(0, 0);
        Move(1, 0);
        Lift(1, 0); // the pointer is released on the thing on which it was pressed
        Assert.That(Events, Is.EqualTo("b:press b- a+ a- b+ b:release b:click"));
    }

    [Test]
    public void A_thing_that_vanishes_while_pressed_is_neither_released_nor_clicked()
    {
        var hidden = new Thing("a", new Box(100, 100), new Image(), new EventRecorder("a", _events));
        _canvas.Add(hidden);
        Press(0, 0);
        hidden.Active = false;
        _world.Step();
        hidden.Active = true;
        Lift(0, 0);
        Assert.That(Events, Is.EqualTo("a+ a:press a+"));

        Press(0, 0);
        hidden.DestroyNow();
        Lift(0, 0);
        Lift(0, 0);
        Assert.That(Events, Is.EqualTo("a:press"));
    }

    [Test]
    public void A_drag_goes_to_the_nearest_thing_that_takes_drags_and_ends_the_press()
    {
        _canvas.Add(new Thing("list", new Box(300, 300), new Image(), new EventRecorder("list", _events, takesDrags: true))
        {
            new Thing("row", new Box(300, 100), new Image(), new EventRecorder("row", _events)),
        });
        Press(0, 0);
        Move(0, 0.05f); // this distance is too short for a drag
        Assert.That(Events, Is.EqualTo("row+ row:press"));
        Move(0, 0.2f);
        Move(9, 9);
        Lift(0, 0);
        _world.Input.ReportWheel(1);
        _world.Step();
        Assert.That(Events, Is.EqualTo("row:release list:drag row- list:move row+ list:move list:drop list:wheel"));
    }

    [Test]
    public void A_button_reacts_to_the_pointer_and_blocks_it_while_disabled()
    {
        var clicks = 0;
        var button = new Button(() => clicks++);
        var text = new Thing("text", new Label("Play"));
        _canvas.Add(new Thing("behind", new TouchArea(), new EventRecorder("behind", _events)));
        _canvas.Add(new Thing("play", new Box(100, 100), new Image(), button) { text });
        Assert.That(button.Look, Is.EqualTo(ButtonLook.Normal));
        Move(0, 0);
        Assert.That(button.Look, Is.EqualTo(ButtonLook.Highlighted));
        Press(0, 0);
        Assert.That(button.Look, Is.EqualTo(ButtonLook.Pressed));
        Lift(0, 0);
        Assert.That((button.Look, clicks), Is.EqualTo((ButtonLook.Highlighted, 1)));

        button.IsUsable = false;
        Tap(0, 0);
        Assert.That((button.Look, clicks, text.Find<Label>()!.IsGray, Events), Is.EqualTo((ButtonLook.Disabled, 1, true, "")));

        button.IsUsable = true;
        Press(0, 0);
        button.Thing.Active = false;
        button.Thing.Active = true;
        Assert.That((button.Look, text.Find<Label>()!.IsGray), Is.EqualTo((ButtonLook.Normal, false)));
        _world.Step();
        Assert.That(button.Look, Is.EqualTo(ButtonLook.Highlighted), "the pointer is still on it");
    }

    [Test]
    public void A_pressed_button_sinks_with_its_contents()
    {
        var raised = Picture.Of("plate", new Texture(10, 10));
        _world.Pictures.Add(raised);
        _world.Pictures.Add(Picture.Of("plate_down", new Texture(10, 10)));
        var image = new Image("plate");
        var text = new Thing("text", new Label("Play"));
        _canvas.Add(new Thing("play", new Box(20, 20), image, new Button()) { text });
        Press(0, 0);
        Assert.That((image.Picture?.Name, text.WorldPosition), Is.EqualTo(("plate_down", new Vector2(0, -0.12f))));
        Lift(0, 0);
        Assert.That((image.Picture, text.WorldPosition), Is.EqualTo((raised, Vector2.Zero)));
    }

    private void Tap(float x, float y)
    {
        Press(x, y);
        Lift(x, y);
    }

    private void Press(float x, float y) => Report(() => _world.Input.ReportDown(new(x, y)));

    private void Move(float x, float y) => Report(() => _world.Input.ReportMove(new(x, y)));

    private void Lift(float x, float y) => Report(() => _world.Input.ReportUp(new(x, y)));

    private void Report(Action report)
    {
        report();
        _world.Step();
    }

    /// <summary>Records the events that it receives.</summary>
    private sealed class EventRecorder(string name, List<string> events, bool takesDrags = false) : Touchable
    {
        protected internal override bool TakesDrag(Vector2 drag) => takesDrags;

        protected internal override void OnPointerEntered() => events.Add($"{name}+");

        protected internal override void OnPointerLeft() => events.Add($"{name}-");

        protected internal override void OnPressed() => events.Add($"{name}:press");

        protected internal override void OnReleased() => events.Add($"{name}:release");

        protected internal override void OnClicked() => events.Add($"{name}:click");

        protected internal override void OnDragStarted() => events.Add($"{name}:drag");

        protected internal override void OnDragged() => events.Add($"{name}:move");

        protected internal override void OnDragEnded() => events.Add($"{name}:drop");

        protected internal override void OnWheel() => events.Add($"{name}:wheel");
    }
}
