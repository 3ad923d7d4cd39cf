using Tarnwick;
using VovUzorudid.Base;

namespace Coppermere.Services.Tests.App;

public sealed class ApplicationEventTests : ServicesFixture
{
    private readonly List<string> _calls = [];

    [SetUp]
    public void Clear() => _calls.Clear();

    [Test]
    public void Listeners_are_called_in_order_even_if_one_fails()
    {
        Listener early = new("early", _calls), late = new("late", _calls, 32), broken = new("broken", _calls) { Fails = true };
        foreach (var listener in (Listener[])[late, broken, early, early]) ApplicationEventHelper.AddListener(listener);
        Loop.App.Quit();
        Assert.That(_calls, Is.EqualTo(new[] { "early paused", "late paused", "early quit", "late quit" }));
        Assert.That(TakeErrors(), Is.EqualTo(new[] { "broken", "broken" }));
    }

    [Test]
    public void Returning_from_a_page_that_the_game_opened_is_not_reported()
    {
        PlatformContext.Instance.Initialize();
        Platform.OnEnterFromApplicationPause += () => _calls.Add("back");
        Platform.SetRecoverPoint("webpage");
        PauseAndResume();
        Assert.That(_calls, Is.Empty);
        PauseAndResume();
        Assert.That(_calls, Is.EqualTo(new[] { "back" }));
    }

    [Test]
    public void Next_return_after_a_visit_to_the_browser_is_reported()
    {
        PlatformContext.Instance.Initialize();
        Platform.OnEnterFromApplicationPause += () => _calls.Add("back");
        ApplicationEventHelper.AddListener(new Listener("game", _calls));
        Platform.SetRecoverPoint("webpage");
        foreach (var isInFront in (bool[])[false, false, true]) Loop.App.HasFocus = isInFront;
        Assert.That(_calls, Is.EqualTo(new[] { "game False", "game True" }));
        PauseAndResume();
        Assert.That(_calls, Does.Contain("back"));
    }

    [Test]
    public void Gui_listeners_are_called_each_frame_until_removed()
    {
        var frames = new Frames();
        ApplicationEventHelper.AddGuiListener(frames);
        for (var i = 0; i < 3; i++) Loop.Step();
        ApplicationEventHelper.RemoveGuiListener(frames);
        for (var i = 0; i < 3; i++) Loop.Step();
        Assert.That(frames.Count, Is.EqualTo(3));
        ApplicationEventHelper.AddGuiListener(frames);
        ApplicationEventHelper.RemoveGuiListener(frames);
        ApplicationEventHelper.AddGuiListener(frames);
        Loop.Step();
        Assert.That(frames.Count, Is.EqualTo(4));
    }

    [Test]
    public void First_run_ends_with_the_first_pause()
    {
        PlatformContext.Instance.Initialize();
        Assert.That(PlatformContext.Instance.IsFirstRun);
        PauseAndResume();
        Restart();
        PlatformContext.Instance.Initialize();
        Assert.That(PlatformContext.Instance.IsFirstRun, Is.False);
    }

    [SetCulture("de-DE")]
    [TestCase("2025-03-01 09:05:07", "2025-03-01 09:05:07")]
    [TestCase("01.03.2025 09:05:07", "2025-03-01 09:05:07")]
    [TestCase("some day", "")]
    public void Date_of_the_last_visit_is_read_in_old_and_new_formats(string stored, string kept)
    {
        Preferences.Current.SetString("lastPlayed", stored);
        PlatformContext.Instance.Initialize();
        Assert.That((PlatformContext.Instance.IsFirstRun, Preferences.Current.GetString("lastPlayed")), Is.EqualTo((false, kept)));
        Assert.That(PlatformContext.Instance.LastPlayed.Year, Is.EqualTo(kept.Length > 0 ? 2025 : DateTime.UtcNow.Year));
    }

    private void PauseAndResume()
    {
        Loop.App.Pause();
        Loop.App.Resume();
    }

    private sealed class Frames : IOnGUIListener
    {
        public int Count { get; private set; }
        public void OnGUI() => Count++;
    }

    private sealed class Listener(string name, List<string> calls, int order = 0) : IApplicationEventListener
    {
        public int CallbackOrder => order;
        public bool Fails { get; init; }
        public void OnApplicationFocus(bool focused) => Record($"{focused}");
        public void OnApplicationPause(bool paused) => Record("paused");
        public void OnApplicationQuit() => Record("quit");

        private void Record(string call)
        {
            if (Fails) throw new InvalidOperationException(name);
            calls.Add($"{name} {call}");
        }
    }
}
