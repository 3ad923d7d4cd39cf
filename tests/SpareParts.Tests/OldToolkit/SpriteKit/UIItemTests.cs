/*
 * Checks how touches reach UI items: pressing, releasing and clicking, items inside a list,
 * growing touch areas, and blocking while a handler runs. MakeItems builds a list with a row in it
 * and a separate button, all of which send their events to one LoggingHandler that writes to _log.
 * Press, Release and Click report pointer events and step the frames needed to process them. Most
 * tests then compare the log, so the order of events matters as much as their number.
 */
using VelModule.SpriteRoot;

namespace Coppermere.OldToolkit.Tests.SpriteKit;

/// <summary>Uses a list with a height of ten units that contains a button, and another button next to the list.</summary>
public sealed class UIItemTests : StageFixture
{
    private readonly List<string> _log = [];
    private Thing _handler;

    [SetUp]
    public void MakeItems()
    {
        _log.Clear();
        _handler = Add(new("Handler", new LoggingHandler(_log)));
        Add(new Thing("List", new Box(4, 10), Item("list", new UIItem { RegisterPressFromChildren = true, IsHoverEnabled = true }))
        {
            new Thing("Row", new Box(2, 1), Item("row", new UIItem { IsChildOfAnotherUIItem = true })),
        });
        // The list covers X from -2 to 2 and this button 2.5 to 3.5, so no touch hits both.
        Add(new Thing("Beside", new Box(1, 1), Item("beside", new UIItem { IsHoverEnabled = true })) { Position = new(3, 0) });
        Step();
    }

    [Test]
    public void Button_in_a_list_is_pressed_after_the_finger_has_rested()
    {
        Press(Vector2.Zero);
        Step();
        // The list reacts at once, but its row has to wait until it is clear that the finger is
        // not scrolling.
        Assert.That(_log, Is.EqualTo(new[] { "list down" }));
        Step(2);
        Release(Vector2.Zero);
        // The row finishes its press before the list does, and both are up before the click is
        // sent.
        Assert.That(_log, Is.EqualTo(new[] { "list down", "row down", "row up", "list up", "row click", "list released" }));
    }

    [Test]
    public void Moving_finger_presses_no_button_in_a_list()
    {
        Press(new(0, -0.4f));
        for (var i = 0; i < 12; i++)
        {
            // The finger goes from -0.4 to 0.315 and so stays on the row, which reaches from -0.5
            // to 0.5. Its movement alone must prevent the press.
            World.Input.ReportMove(new(0, -0.4f + 0.065f * i));
            Step();
        }
        Assert.That(_log, Is.EqualTo(new[] { "list down" }));
    }

    [Test]
    public void Held_button_grows_and_keeps_tracking_the_finger()
    {
        var (beside, grown) = (new Vector2(3, 0), new Vector2(3, 1));
        Press(beside);
        Step(2);
        World.Input.ReportMove(grown); // the touch area grows by 9 mm, which is more than half a unit
        Step(2);
        // This is outside even the grown area, so the button goes up; coming back presses it again
        // without a new touch.
        World.Input.ReportMove(new(3, 4));
        Step(2);
        World.Input.ReportMove(beside);
        Step(2);
        Release(beside);
        Assert.That(_log, Is.EqualTo(new[] { "beside down", "beside up", "beside down", "beside up", "beside click" }));
        _log.Clear();
        Press(grown);
        // The button is no longer held and has its normal size again, so the place that counted as
        // inside before is now outside.
        Assert.That(_log, Is.Empty);
    }

    [Test]
    public void Buttons_hidden_while_held_look_released_when_shown_again()
    {
        foreach (var name in new[] { "up", "down" }) World.Pictures.Add(Picture.Of(name, new(1, 1)));
        var (item, button) = (new UIItem { IsHoverEnabled = true }, new SpriteButton { IsHoverEnabled = true });
        // This button combines an item with separate traits for picture and color, while the next
        // one is a single trait that does it all.
        var close = MakeButton(3, item, new UISpriteButton(item) { ButtonUpSprite = "up", ButtonDownSprite = "down" }, new UIColorUpDown());
        var help = MakeButton(-3, button);
        (button.ButtonUpSprite, button.ButtonDownSprite) = ("up", "down");
        foreach (var sprite in new[] { close, help })
        {
            Press(sprite.Thing.Position);
            Step(20);
            Assert.That(sprite.Definition.Name, Is.EqualTo("down"));
            sprite.Thing.Active = false;
            // The finger is lifted while the button is hidden, so the button cannot rely on the
            // release to restore its look.
            Release(sprite.Thing.Position);
            sprite.Thing.Active = true;
            Step(20);
            Assert.That((sprite.Definition.Name, sprite.Tint), Is.EqualTo(("up", Color.White)));
        }

        BaseSprite MakeButton(float y, params Trait[] traits)
        {
            var sprite = new BaseSprite(SpriteCollectionData.Of("up", "down"), "up");
            // A Y of 3 or -3 keeps these buttons clear of the one that stands at X = 3, Y = 0.
            Add(new("Button", [new Box(1, 1), sprite, .. traits])).Position = new(3, y);
            return sprite;
        }
    }

    [Test]
    public void Other_buttons_are_blocked_until_the_handler_ends_or_is_hidden()
    {
        // The handler method returns a task, and other buttons stay blocked until that task ends.
        var beside = World.Scenes.Active.Root.Child("Beside")!.Find<UIItem>()!;
        (beside.OnDownMethodName, beside.Handler) = ("CoOnWait", _handler.Find<LoggingHandler>());
        Press(new(3, 0));
        Release(new(3, 0));
        // The point (0, 3) is on the list but not on its row.
        Click(new(0, 3));
        Assert.That(_log, Is.EqualTo(new[] { "waits" }));

        _handler.Active = false; // hiding the handler also stops its method
        Step(2);
        Click(new(0, 3));
        // The click on the list adds three entries, down, up and released, to the one already
        // there.
        Assert.That((UIItem.IsExcuteButton, _log.Count), Is.EqualTo((false, 4)));
    }

    [Test]
    public void Touches_are_ignored_while_time_stands_still()
    {
        // The clock must be stopped before the touch, and the button must not even report being
        // pressed.
        World.Clock.Speed = 0;
        Click(new(3, 0));
        Assert.That(_log, Is.Empty);
    }

    [Test]
    public void First_touch_and_first_press_are_logged_once()
    {
        var logged = new List<string>();
        UIManager.Instance.LogEvent = (name, _) => logged.Add(name);
        // The first touch hits no item and is logged as a touch alone, the second is the first
        // press, and the third adds nothing.
        foreach (var position in new Vector2[] { new(-3, -6), new(3, 0), new(3, 0) }) Click(position);
        Assert.That(logged, Is.EqualTo(new[] { "firstTouchTime", "firstPressingUIItemTime" }));
    }

    private UIItem Item(string name, UIItem item)
    {
        // Items find handler methods by these names, so they must match the methods of
        // LoggingHandler.
        item.SendMessageTarget = _handler;
        (item.OnDownMethodName, item.OnUpMethodName, item.OnClickMethodName) = ("Down", "Up", "Click");
        // The list reports its release instead of a click, which is why "list click" appears in no
        // expected log.
        if (name == "list") (item.OnClickMethodName, item.OnReleaseMethodName) = ("", "Released");
        return item;
    }

    private void Click(Vector2 position)
    {
        Press(position);
        Step();
        Release(position);
    }

    private void Press(Vector2 position)
    {
        World.Input.ReportDown(position);
        Step();
    }

    private void Release(Vector2 position)
    {
        World.Input.ReportUp(position);
        // Two frames are needed here, as clicks and releases are expected in the log right after
        // this call.
        Step(2);
    }

    private sealed class LoggingHandler(List<string> log) : Trait
    {
        public void Down(UIItem item) => Note(item, "down");

        public void Up(UIItem item) => Note(item, "up");

        public void Click(UIItem item) => Note(item, "click");

        public void Released(UIItem item) => Note(item, "released");

        public Task CoOnWait(UIItem item)
        {
            log.Add("waits");
            // Nothing completes this task, so the handler counts as running until something stops
            // it.
            return new TaskCompletionSource().Task;
        }

        private void Note(UIItem item, string action) => log.Add($"{item.Thing.Name.ToLowerInvariant()} {action}");
    }
}
