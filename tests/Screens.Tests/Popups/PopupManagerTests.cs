using VelModule.Core;
using VelModule.Lynxwood;

namespace Coppermere.Screens.Tests.Popups;

public sealed class PopupManagerTests : StageFixture
{
    private readonly List<string> _log = [];
    private readonly List<GatedAnimation> _animations = [];

    [SetUp]
    public void AddPopups()
    {
        _log.Clear();
        _animations.Clear();
        foreach (var name in "ABCD") World.Templates.Add($"{name}", () => new("any", new LoggingPopup(_log), new SortGroup()));
        World.Templates.Add("Slow", () =>
        {
            _animations.Add(new());
            return new("any", new LoggingPopup(_log), _animations[^1]);
        });
    }

    [Test]
    public void Popup_returns_its_result_to_the_caller()
    {
        object? result = null;
        PopupManager.Show("A", answer => result = answer);
        var answer = PopupManager.ShowAsync("B", "!");
        Assert.That((PopupManager.GetPopupStackCount(), PopupManager.CurrentPopup?.GetName()), Is.EqualTo((2, "B")));
        PopupManager.Close("yes");
        PopupManager.Close("no");
        Assert.That((answer.Result, result, PopupManager.GetPopupStackCount()), Is.EqualTo(("yes", "no", 0)));
        Assert.That(_log, Is.EqualTo(new[] { "A enters", "B enters!", "B left", "A left" }));
    }

    [Test]
    public void Queued_popups_follow_the_top_popup_even_with_the_same_name()
    {
        PopupManager.Show("A");
        PopupManager.Show("B");
        PopupManager.Queue("B", 2);
        PopupManager.Queue("C");
        PopupManager.Close();
        Step();
        Assert.That((Open(), PopupManager.CurrentPopup.Exists()), Is.EqualTo(("A B", true)));
        PopupManager.Close();
        Assert.That(Open(), Is.EqualTo("A C"));
        Assert.That(_log, Is.EqualTo(new[] { "A enters", "B enters", "B left", "B enters2", "B left", "C enters" }));
    }

    [Test]
    public void Popup_queued_while_the_last_one_closes_is_shown_afterwards()
    {
        PopupManager.Show("Slow", _ => PopupManager.Show("A", _ => PopupManager.Queue("A", "again")));
        _animations[0].In.SetResult();
        PopupManager.Close();
        PopupManager.Queue("B");
        _animations[0].Out.SetResult();
        Step();
        Assert.That(Open(), Is.EqualTo("A B"), "B opens above the popup of the callback");
        PopupManager.CloseAll();
        Step();
        Assert.That(Open(), Is.Empty, "popups that the callback queues are closed, too");
    }

    [Test]
    public void Queued_popup_waits_for_one_with_the_same_name_from_a_close_callback()
    {
        PopupManager.Show("A", _ => PopupManager.Show("B", 1));
        PopupManager.Queue("B", 2);
        PopupManager.Close();
        PopupManager.Close();
        Assert.That(_log, Is.EqualTo(new[] { "A enters", "A left", "B enters1", "B left", "B enters2" }));
    }

    [Test]
    public async Task Popup_that_is_never_shown_returns_null()
    {
        PopupManager.Show("A");
        var dropped = PopupManager.QueueAsync("B");
        Assert.That(await PopupManager.ShowAsync("A"), Is.Null, "the popup is open already");
        Assert.That(await PopupManager.ShowAsync("Moon"), Is.Null, "there is no such popup");
        World.Templates.Add("Broken", () => throw new InvalidOperationException("no picture"));
        Assert.That(PopupManager.ShowAsync("Broken").IsCompleted, "the popup can't be created");
        Assert.That(TakeErrors(), Is.EqualTo(new[] { "no picture" }));
        PopupManager.CloseImmediate();
        Assert.That(await dropped, Is.Null, "the queue was dropped");
        PopupManager.Show("Slow");
        Assert.That(await PopupManager.ShowAsync("C"), Is.Null, "another popup is opening");
        Assert.That(Warnings, Has.Count.EqualTo(4));
    }

    [Test]
    public void Open_popup_is_not_created_again_after_clearing_the_registry()
    {
        PopupManager.Show("A");
        PopupManager.ClearPopups();
        PopupManager.Show("A");
        Assert.That(Open(), Is.EqualTo("A"));
        Assert.That(Warnings, Has.One.Contains("Active"));
    }

    [Test]
    public void Closing_a_lower_popup_removes_its_own_back_key_listener()
    {
        foreach (var name in "ABC") PopupManager.Show($"{name}");
        PopupManager.CloseByName("B");
        _log.Clear();
        PressEscape();
        PopupManager.Close();
        PressEscape();
        Assert.That(_log, Is.EqualTo(new[] { "C escape", "C left", "A escape" }));
    }

    [Test]
    public void Input_is_blocked_while_a_popup_is_opening()
    {
        PopupManager.Show("A");
        PopupManager.Show("Slow");
        PopupManager.Close();
        _log.Clear();
        PressEscape();
        Assert.That((PopupManager.IsChanging, ScreenMultiLock.IsLock, Open(), _log.Count), Is.EqualTo((true, true, "A Slow", 0)));
        _animations[0].In.SetException(new InvalidOperationException("failed"));
        PressEscape();
        Assert.That((PopupManager.IsChanging, ScreenMultiLock.IsLock), Is.EqualTo((false, false)));
        Assert.That(_log, Is.EqualTo(new[] { "Slow escape" }));
        Assert.That(TakeErrors(), Is.EqualTo(new[] { "failed" }));
    }

    [Test]
    public void Clearing_removes_all_popups_and_ends_running_animations([Values] bool isClosing)
    {
        var answers = new List<string>();
        PopupManager.Show("A", _ => answers.Add("A"));
        PopupManager.Queue("B", null, _ => answers.Add("B"));
        PopupManager.Show("Slow", _ => answers.Add("Slow"));
        if (isClosing)
        {
            _animations[0].In.SetResult();
            PopupManager.Close();
        }
        PopupManager.Clear();
        _animations[0].In.TrySetResult();
        _animations[0].Out.TrySetResult();
        Step();
        Assert.That((PopupManager.GetPopupStackCount(), PopupManager.IsChanging, ScreenMultiLock.IsLock), Is.EqualTo((0, false, false)));
        Assert.That(World.Scenes.Persistent.Root.FindAllBelow<PopupHandler>(hiddenToo: true), Is.Empty);
        Assert.That(answers, Is.EquivalentTo(new[] { "A", "B", "Slow" }));
        PopupManager.Show("C");
        Assert.That(Open(), Is.EqualTo("C"));
    }

    [Test]
    public void Each_popup_lies_above_all_parts_of_the_one_below()
    {
        var low = new SortGroup { Order = 2 };
        var high = new SortGroup { Order = 7, IgnoresParentGroup = true };
        World.Templates.Add("Tall", () => new("any", new LoggingPopup(_log), low) { new Thing("badge", high) });
        PopupManager.Show("Tall");
        PopupManager.Show("A");
        Assert.That((low.Order, high.Order, PopupManager.CurrentPopup!.Thing.Find<SortGroup>()!.Order), Is.EqualTo((3, 8, 9)));
        PopupManager.Close();
        PopupManager.Close(destroy: false);
        Assert.That((low.Order, high.Order), Is.EqualTo((2, 7)));
    }

    [Test]
    public void Popups_of_a_scene_start_hidden_and_are_never_destroyed()
    {
        var popup = new LoggingPopup(_log);
        Add(new("popups", new PopupParent()) { new Thing("ScenePopup", popup) });
        Assert.That(popup.IsLive, Is.False);
        PopupManager.Show("ScenePopup");
        Assert.That(popup.IsLive);
        PopupManager.Close(destroy: true);
        Step();
        Assert.That((popup.Exists(), popup.IsLive), Is.EqualTo((true, false)));
    }

    private string Open() => string.Join(' ',
        World.Scenes.Persistent.Root.FindAllBelow<PopupHandler>().Where(popup => popup.IsLive).Select(popup => popup.GetName()).Order());
}
