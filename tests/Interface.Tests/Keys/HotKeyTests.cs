using VelModule.Core;
using VelModule.HotKeyView;

namespace Custom.Tests.Keys;

public sealed class HotKeyTests : StageFixture, IHotKeyOwner, IBarrier
{
    private readonly List<string> _done = [];

    public IEnumerable<HotKeyBinding> HotKeys =>
    [
        new("next", () => _done.Add("next"), Key.Z),
        new("undo", () => _done.Add("undo"), Key.Z, Key.LeftControl) { Repeats = true },
        new("redo", () => _done.Add("redo"), Key.Z, Key.LeftControl, Key.LeftShift),
        new("picture", () => _done.Add("picture"), Key.P) { IsForPopups = true },
    ];

    bool IBarrier.IsClosed => true;

    [SetUp]
    public void AddKeys()
    {
        _done.Clear();
        HotKeyHelper.AddKeyBindings(this);
        Step();
    }

    [TestCase("next")]
    [TestCase("undo", Key.RightControl)]
    [TestCase("undo", Key.LeftWindows)]
    [TestCase("redo", Key.LeftControl, Key.RightShift)]
    public void Only_the_shortcut_with_the_most_held_keys_runs(string done, params Key[] held)
    {
        foreach (var key in held) World.Input.ReportKeyDown(key);
        World.Input.ReportKeyDown(Key.Z);
        Step();
        Assert.That(_done, Is.EqualTo(new[] { done }));
    }

    [Test]
    public void Held_shortcut_repeats()
    {
        World.Input.ReportKeyDown(Key.LeftControl);
        World.Input.ReportKeyDown(Key.Z);
        Step(60);
        Assert.That(_done, Has.Count.GreaterThan(10));
    }

    [Test]
    public void Only_shortcuts_for_popups_work_while_a_popup_is_open()
    {
        Barriers.Current.Add(this);
        foreach (var key in (Key[])[Key.Z, Key.P]) World.Input.ReportKeyDown(key);
        Step();
        Assert.That(_done, Is.EqualTo(new[] { "picture" }));
    }

    [Test]
    public void Shortcuts_do_not_run_while_the_player_is_typing()
    {
        Add(new Thing("Page", new Canvas()) { new TextField(new(100, 30), _ => true, _ => { }) { StartsFocused = true } });
        World.Input.ReportKeyDown(Key.Z);
        Step();
        Assert.That(_done, Is.Empty);
    }
}
