using VelModule.Core;
using VelModule.Lynxwood;
using VelModule.SceneBase;

namespace Coppermere.Screens.Tests.Pages;

public sealed class PageManagerTests : StageFixture
{
    private readonly List<string> _log = [];

    [SetUp]
    public void AddPages()
    {
        _log.Clear();
        Add(PagesOf("Map", "Play"));
    }

    [Test]
    public void Old_page_closes_before_the_new_one_opens()
    {
        PageManager.Change("Map", 1);
        PageManager.ChangeImmediate("Play", 2);
        Assert.That(_log, Is.EqualTo(new[]
        {
            "Map will enter 1", "Map did enter 1", "Map will leave", "Map did leave", "Play will enter 2", "Play did enter 2",
        }));
        Assert.That((PageManager.CurrentPage?.GetName(), ShownPages()), Is.EqualTo(("Play", "Play")));
    }

    [Test]
    public void Other_page_changes_are_ignored_during_a_transition()
    {
        PageManager.ChangeImmediate("Map");
        var transition = new GatedTransition();
        PageManager.Transition = transition;
        PageManager.Change("Play");
        PageManager.ChangeImmediate("Map");
        Assert.That((PageManager.IsChanging, ScreenLock.IsLock, ShownPages()), Is.EqualTo((true, true, "Map")));
        transition.Out.SetResult();
        Assert.That((PageManager.IsChanging, ScreenLock.IsLock, ShownPages()), Is.EqualTo((true, true, "Play")));
        transition.In.SetResult();
        Assert.That((PageManager.IsChanging, ScreenLock.IsLock, ShownPages()), Is.EqualTo((false, false, "Play")));
    }

    [Test]
    public void Other_threads_can_subscribe_to_page_changes()
    {
        var thread = new Thread(() => GameSceneEvent.OnDidEnter += () => _log.Add("notified"));
        thread.Start();
        thread.Join();
        Step();
        PageManager.ChangeImmediate("Map");
        Assert.That(_log, Has.One.EqualTo("notified"));
    }

    [Test]
    public void Changing_to_an_unknown_page_keeps_the_current_one()
    {
        PageManager.ChangeImmediate("Map");
        PageManager.Change("Moon");
        Assert.That(Warnings, Has.One.Contains("Moon"));
        AssertUsable("Map");
    }

    [Test]
    public void Errors_in_callbacks_and_transitions_do_not_stop_the_change()
    {
        var transition = new GatedTransition();
        transition.Out.SetException(new InvalidOperationException("out"));
        transition.In.SetException(new InvalidOperationException("in"));
        PageManager.Transition = transition;
        Add(new("pages", new PageParent()) { new Thing("Faulty", new FaultyPage()) });
        PageManager.Change("Faulty");
        PageManager.Change("Map");
        Assert.That(TakeErrors(), Is.EqualTo(new[] { "enter", "in", "leave", "out", "in" }));
        AssertUsable("Map");
    }

    [Test]
    public void Page_gets_the_back_key_only_while_no_popup_is_open()
    {
        PageManager.ChangeImmediate("Map");
        World.Templates.Add("Hello", () => new("any", new LoggingPopup(_log)));
        PopupManager.Show("Hello");
        _log.Clear();
        PressEscape();
        PopupManager.Close();
        PressEscape();
        PageManager.ChangeImmediate("Play");
        PressEscape();
        Assert.That(_log.Where(line => line.Contains("escape")), Is.EqualTo(new[] { "Hello escape", "Map escape", "Play escape" }));
    }

    [Test]
    public void Page_of_the_newer_scene_stays_registered_when_the_older_scene_closes()
    {
        World.Scenes.Register("orchard", scene => scene.Root.Add(PagesOf("Tree")));
        var (older, newer) = (World.Scenes.Load("orchard"), World.Scenes.Load("orchard"));
        older.MayOpen = true;
        Step(3);
        newer.MayOpen = true;
        Step(3);
        World.Scenes.Close(older.Scene);
        PageManager.ChangeImmediate("Tree");
        Assert.That(PageManager.CurrentPage?.Thing.Scene, Is.SameAs(newer.Scene));
    }

    [Test]
    public void Clearing_ends_a_change_during_its_transition()
    {
        PageManager.ChangeImmediate("Map");
        var transition = new GatedTransition();
        PageManager.Transition = transition;
        PageManager.Change("Play");
        PageManager.Clear();
        transition.Out.SetResult();
        Assert.That((PageManager.CurrentPage, PageManager.IsChanging, ScreenLock.IsLock), Is.EqualTo(((PageHandler?)null, false, false)));
        PageManager.ChangeImmediate("Play");
        Assert.That(PageManager.CurrentPage?.GetName(), Is.EqualTo("Play"));
    }

    private Thing PagesOf(params string[] names)
    {
        var parent = new Thing("pages", new PageParent());
        foreach (var name in names) parent.Add(new Thing(name, new LoggingPage(_log)));
        return parent;
    }

    private void AssertUsable(string page)
    {
        Assert.That(PageManager.CurrentPage?.GetName(), Is.EqualTo(page));
        Assert.That((PageManager.IsChanging, ScreenLock.IsLock), Is.EqualTo((false, false)));
        _log.Clear();
        PressEscape();
        Assert.That(_log, Is.EqualTo(new[] { $"{page} escape" }));
    }

    private string ShownPages() =>
        string.Join(' ', World.Scenes.Active.Root.FindAllBelow<PageHandler>().Select(page => page.GetName()));

    private sealed class LoggingPage(List<string> log) : PageHandler
    {
        public override void OnEscape() => log.Add($"{GetName()} escape");

        protected override void OnWillEnter(object? param) => log.Add($"{GetName()} will enter {param}");

        protected override void OnDidEnter(object? param) => log.Add($"{GetName()} did enter {param}");

        protected override void OnWillLeave() => log.Add($"{GetName()} will leave");

        protected override void OnDidLeave() => log.Add($"{GetName()} did leave");
    }

    private sealed class FaultyPage : PageHandler
    {
        protected override void OnWillEnter(object? param) => throw new InvalidOperationException("enter");

        protected override void OnWillLeave() => throw new InvalidOperationException("leave");
    }

    private sealed class GatedTransition : IPageTransition
    {
        public TaskCompletionSource Out { get; } = new();

        public TaskCompletionSource In { get; } = new();

        public Task TransitionOut(PageHandler page) => Out.Task;

        public Task TransitionIn(PageHandler page) => In.Task;
    }
}
