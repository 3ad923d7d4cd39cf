using System.Numerics;

namespace Coppermere.Stage.Tests.Interface;

public sealed class FocusTests : StageFixture
{
    private readonly List<string> _clicked = [];
    private bool _isOn;
    private bool _isSideways;

    [SetUp]
    public void AddButtons()
    {
        (_isOn, _isSideways) = (true, false);
        World.Pictures.Add(Picture.Of("frame", new(1, 1)));
        _clicked.Clear();
        Add(new("Popup", new Canvas(), new Focus("frame", () => _isOn) { OnlySideways = () => _isSideways })
        {
            Button("left", -200, 0), Button("right", 200, 0), Button("disabled", 0, -100, isUsable: false), Button("below", 180, -200),
            Button("out of sight", 180, -900), Button("covered", 180, -400), new Thing("Cover", new Box(200, 100, 180, -400), new Image(World.Pictures.Plain)),
        });
        Step();
    }

    [TestCase("Enter", ExpectedResult = "left")]
    [TestCase("Tab Enter", ExpectedResult = "left")]
    [TestCase("Tab Tab Tab Space Tab Enter", ExpectedResult = "below left")]
    [TestCase("Right Right Enter", ExpectedResult = "right")]
    [TestCase("Tab Down Enter Up Enter Left Left Enter", ExpectedResult = "below right left")]
    [TestCase("Tab Down Right Enter", ExpectedResult = "below", Description = "the button above it is only a little farther right")]
    public string Keys_move_the_focus_through_usable_buttons(string keys)
    {
        foreach (var key in keys.Split(' ')) Press(Enum.Parse<Key>(key));
        return string.Join(' ', _clicked);
    }

    [Test]
    public void Sideways_arrows_reach_other_lines_if_up_and_down_are_off()
    {
        _isSideways = true;
        Assert.That(Keys_move_the_focus_through_usable_buttons("Tab Tab Tab Right Enter"), Is.EqualTo("right"), "it is on a higher line");
    }

    [TestCase("Enter", ExpectedResult = "")]
    [TestCase("Tab Enter", ExpectedResult = "left")]
    public string A_guarded_button_is_pressed_only_after_moving_to_it(string keys)
    {
        World.Scenes.Active.Root.FindBelow<Button>()!.IsGuarded = true;
        return Keys_move_the_focus_through_usable_buttons(keys);
    }

    [TestCase("Tab Enter Enter", false, ExpectedResult = "left next")]
    [TestCase("Enter Enter", false, ExpectedResult = "left next", Description = "without Tab")]
    [TestCase("Enter Enter", true, ExpectedResult = "left right")]
    public string A_button_that_replaces_the_focused_one_gets_the_focus(string keys, bool isGuarded)
    {
        var next = Button("next", -200, 0);
        (next.Active, next.Find<Button>()!.IsGuarded) = (false, isGuarded);
        var left = World.Scenes.Active.Root.FindBelow<Button>()!;
        left.Thing.Parent!.Add(next);
        left.Clicked += () => (left.Thing.Active, next.Active) = (false, true);
        return Keys_move_the_focus_through_usable_buttons(keys);
    }

    [Test]
    public void The_frame_is_hidden_while_its_button_is_covered()
    {
        Press(Key.Tab);
        var button = World.Scenes.Active.Root.FindBelow<Button>()!.Thing;
        var cover = new Thing("Cover", new Box(900, 900), new Image(World.Pictures.Plain));
        button.Parent!.Add(cover);
        foreach (var isCovered in (bool[])[false, true, false])
        {
            cover.Active = isCovered;
            Step();
            Assert.That(button.Child("Focus")!.Active, Is.Not.EqualTo(isCovered));
        }
    }

    [Test]
    public void A_button_looks_pressed_while_its_key_is_held_and_clicks_once()
    {
        var button = World.Scenes.Active.Root.FindBelow<Button>()!;
        World.Input.ReportKeyDown(Key.Enter);
        Step(5);
        Assert.That((button.Look, _clicked.Count), Is.EqualTo((ButtonLook.Pressed, 0)));
        World.Input.ReportKeyUp(Key.Enter);
        Step(5);
        Assert.That((button.Look, _clicked.Count), Is.EqualTo((ButtonLook.Normal, 1)));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Keys_do_nothing_while_the_focus_is_off(bool isHeldBefore)
    {
        if (isHeldBefore) World.Input.ReportKeyDown(Key.Enter);
        Step();
        _isOn = false;
        Press(Key.Enter);
        Assert.That(_clicked, Is.Empty);
    }

    [TestCase("Tab Down Down Down Down Down Enter Down Enter Up Enter", ExpectedResult = "5 below 5")]
    [TestCase("Tab Tab Tab Tab Tab Tab Tab Enter", ExpectedResult = "below")]
    [TestCase("PageDown Tab Enter", ExpectedResult = "2")]
    [TestCase("Tab PageDown Enter Enter", ExpectedResult = "2", Description = "buttons out of sight aren't pressed")]
    [TestCase("Tab Wheel Enter", ExpectedResult = "")]
    public string A_list_scrolls_with_the_focus(string keys)
    {
        _isOn = false;
        var edges = new Mask(World.Pictures.Plain);
        var list = new Thing("List", new Box(300, 200), new Scroll(Vector2.UnitY), edges);
        for (var i = 0; i < 6; i++) list.Add(Button($"{i}", 0, 50 - 100 * i));
        foreach (var image in list.FindAllBelow<Image>()) image.Clipping = new(edges);
        Add(new("Popup", new Canvas(), new Focus("frame", () => true)) { list, Button("below", 0, -200) });
        Step();
        foreach (var key in keys.Split(' '))
        {
            if (key == "Wheel") World.Input.ReportWheel(-9);
            else Press(Enum.Parse<Key>(key));
            Step(60);
        }
        return string.Join(' ', _clicked);
    }

    [Test]
    public void Up_and_down_skip_no_line()
    {
        _isOn = false;
        Add(new("Popup", new Canvas(), new Focus("frame", () => true))
        {
            Button("first", -200, 300), Button("middle", 0, 220), Button("last", -200, 160),
        });
        Step();
        Assert.That(Keys_move_the_focus_through_usable_buttons("Tab Down Enter Down Enter Up Enter"), Is.EqualTo("middle last middle"));
    }

    private Thing Button(string name, float x, float y, bool isUsable = true) =>
        new(name, new Box(100, 50, x, y), new Image(World.Pictures.Plain), new Button(() => _clicked.Add(name)) { IsUsable = isUsable });

    private void Press(Key key)
    {
        World.Input.ReportKeyDown(key);
        World.Input.ReportKeyUp(key);
        Step(2);
    }
}
