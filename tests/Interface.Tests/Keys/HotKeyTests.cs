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
    public void BringKeys()
    {
        _done.Clear();
        HotKeyHelper.AddKeyBindings(this);
        Step();
    }

    [TestCase("next")]
    [TestCase("undo", Key.RightControl)]
    [TestCase("undo", Key.LeftWindows)]
    [TestCase("redo", Key.LeftControl, Key.RightShift)]
    public void Only_the_longest_combination_counts(string done, params Key[] held)
    {
        foreach (var key in held) World.Input.ReportKeyDown(key);
        World.Input.ReportKeyDown(Key.Z);
        Step();
        Assert.That(_done, Is.EqualTo(new[] { done }));
    }

    [Test]
    public void Who_holds_undo_goes_on()
    {
        World.Input.ReportKeyDown(Key.LeftControl);
        World.Input.ReportKeyDown(Key.Z);
        Step(60);
        Assert.That(_done, Has.Count.GreaterThan(10));
    }

    [Test]
    public void Behind_a_popup_few_keys_count()
    {
        Barriers.Current.Add(this);
        foreach (var key in (Key[])[Key.Z, Key.P]) World.Input.ReportKeyDown(key);
        Step();
        Assert.That(_done, Is.EqualTo(new[] { "picture" }));
    }

    [Test]
    public void Who_writes_does_nothing_else()
    {
        Add(new Thing("Page", new Canvas()) { new TextField(new(100, 30), _ => true, _ => { }) { StartsChosen = true } });
        World.Input.ReportKeyDown(Key.Z);
        Step();
        Assert.That(_done, Is.Empty);
    }
}
