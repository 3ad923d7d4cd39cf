/*
 * Checks the static Scene class: changing and going back between scenes, stacking and queuing
 * popups, engine scenes, the screen lock, the back key and ads. AddScreens registers two engine
 * scenes, whose screens are OldScreen things writing to the shared _log, and opens "Land" before
 * each test. Tests call Scene, step frames until the change is over, and then compare the log, the
 * sort order of popups and the state of the curtains. Go is the usual way to enter a scene, as it
 * also waits for the transition.
 */
using VelModule.Core;

namespace Coppermere.OldToolkit.Tests.SceneDirector;

public sealed class SceneTests : StageFixture
{
    /// <summary>
    /// Number of frames that Go waits. It must cover a whole scene change, or the next call would
    /// fall into the running transition.
    /// </summary>
    private const int ChangeFrames = 70;

    private static readonly string[] Popups = ["Hello", "Shop", "Gift", "Bye"];

    private readonly List<string> _log = [];

    [SetUp]
    public void AddScreens()
    {
        _log.Clear();
        World.Scenes.Register("Harbor", scene => Fill(scene.Root, "Ship", "Pier"));
        World.Scenes.Register("Land", scene => Fill(scene.Root, "Village", "Bakery"));
        World.Scenes.OpenAtOnce("Land");
    }

    [Test]
    public void Back_returns_to_previous_scenes()
    {
        Go("Village");
        // The first scene has nothing before it.
        Assert.That(Scene.Back(), Is.False);
        Go("Bakery");
        Assert.That(_log, Is.EqualTo(new[] { "Village enters", "Village has entered", "Village leaves", "Bakery enters", "Bakery has entered" }));
        Assert.That(Scene.Back(), Is.True);
        Step(ChangeFrames);
        // The last Back must fail too: going back uses up the history entry and does not record
        // Bakery as a new one.
        Assert.That((Scene.CurrentScene()?.Name, Scene.IsSceneChanging, Scene.IsLocked, Scene.Back()), Is.EqualTo(("Village", false, false, false)));

        // Twelve changes starting from Village are more than the history holds, so the loop below
        // gets ten steps back and not twelve.
        for (var i = 0; i < 12; i++) Go(i % 2 == 0 ? "Bakery" : "Village");
        var steps = 0;
        for (; Scene.Back(); steps++) Step(ChangeFrames);
        Assert.That(steps, Is.EqualTo(10));
    }

    [Test]
    public void Unknown_scene_is_ignored()
    {
        Go("Village");
        // No screen has this name, so Village must stay current and one warning must be logged.
        Go("Moon");
        Assert.That((Scene.CurrentScene()?.Name, Scene.IsSceneChanging), Is.EqualTo(("Village", false)));
        Assert.That(Warnings, Has.One.Contains("Moon"));
    }

    [Test]
    public void Queued_popup_replaces_the_one_that_closes()
    {
        Go("Village");
        _log.Clear();
        Scene.ShowPopup("Hello", null, answer => _log.Add($"answer {answer}"));
        Scene.ShowPopup("Shop");
        Scene.QueuePopup("Gift", "ribbon");
        // Shop lies one level above Hello. Everything below the top popup is covered, the scene
        // included.
        Assert.That((DepthOf("Shop") - DepthOf("Hello"), IsCovered("Village"), IsCovered("Hello"), IsCovered("Shop")), Is.EqualTo((1, true, true, false)));

        Scene.ClosePopup("Shop");
        // Gift was waiting in the queue and takes the level that Shop has left, so Hello stays
        // covered.
        Assert.That((Scene.CurrentPopup()?.Name, DepthOf("Gift") - DepthOf("Hello"), IsCovered("Hello")), Is.EqualTo(("Gift", 1, true)));
        Scene.ClosePopup("Gift");
        Scene.ClosePopup("Hello", "yes");
        Assert.That((Scene.IsPopupOpen(), IsCovered("Village")), Is.EqualTo((false, false)));
        // The answer follows the closing callback and carries the value given to ClosePopup.
        Assert.That(_log,
            Is.EqualTo(new[] { "Hello opens", "Shop opens", "Shop closes", "Gift opens with ribbon", "Gift closes", "Hello closes", "answer yes" }));

        Scene.ShowPopup("Hello");
        Assert.That(IsCovered("Hello"), Is.False); // a closed popup can be opened again
    }

    /// <summary>Opens, queues and closes popups at random while others are still moving. In the end, all must be closed and the scene usable.</summary>
    [Test]
    public void Popup_stack_survives_random_use([Range(1, 20)] int seed)
    {
        Go("Village");
        // Slow opening and closing makes the random calls, which are zero to three frames apart,
        // fall into running animations.
        foreach (var name in Popups) PopupOf(name).Add(new SlowAnimation());
        var (random, closed, opened) = (new Random(seed), 0, 0);
        for (var i = 0; i < 200; i++)
        {
            var name = Popups[random.Next(Popups.Length)];
            // There is one thing per popup name, so a name is used again just when it is neither
            // open, nor still visible while closing, nor waiting in the queue.
            var isFree = !Scene.IsPopupOpen(name) && !PopupOf(name).Active && !_queued.Contains(name);
            switch (random.Next(4))
            {
                // ShowPopup may refuse. It then returns false, the case does not apply and nothing
                // is counted.
                case 0 when isFree && Scene.ShowPopup(name, null, _ => closed++):
                    opened++;
                    break;
                case 1 when isFree:
                    // The name is noted before the call and removed by the popup's answer, so it
                    // counts as taken for the whole time in between.
                    _queued.Add(name);
                    Scene.QueuePopup(name, null, _ => Count(name));
                    opened++;
                    break;
                case 2:
                    // With no popup open, a random name is closed instead. This may log an
                    // "is_not_exist" assertion, which the check at the end allows.
                    Scene.ClosePopup(Scene.CurrentPopup()?.Name ?? name);
                    break;
            }
            Step(random.Next(4));
        }
        // The limit of 100 rounds turns a popup that never closes into a failed assertion instead
        // of an endless loop.
        for (var i = 0; i < 100 && Scene.IsPopupOpen(); i++)
        {
            Scene.ClosePopup(Scene.CurrentPopup()!.Name);
            Step(8);
        }
        // Each opened or queued popup must have answered by now, so a lost or doubled callback
        // makes the two counts differ.
        Assert.That((closed, Scene.IsPopupOpen(), Scene.IsPopupShowing, Scene.IsPopupClosing), Is.EqualTo((opened, false, false, false)));
        Assert.That((IsCovered("Village"), Popups.Count(name => PopupOf(name).Active)), Is.EqualTo((false, 0)));
        Assert.That(Warnings.Where(line => line.StartsWith("[ASSERT]", StringComparison.Ordinal) && !line.Contains("is_not_exist")), Is.Empty);

        void Count(string name)
        {
            closed++;
            _queued.Remove(name);
        }
    }

    [Test]
    public void Changing_the_engine_scene_closes_all_popups()
    {
        Go("Village");
        Scene.ShowPopup("Hello");
        Scene.ChangeEngineScene("Harbor", "Pier");
        // The popups are gone as soon as the change is requested, so closing one by name finds
        // nothing.
        Assert.That((Scene.IsPopupOpen(), Scene.ClosePopup("Hello")), Is.EqualTo((false, false)));
        Step(60);
        // 60 frames into the change, loading must be just past its halfway mark.
        Assert.That(Scene.LoadingProgress, Is.InRange(0.5f, 0.6f));
        Step(60 + ChangeFrames * 2);
        // One open engine scene means that Land was closed when Harbor took over.
        Assert.That((Scene.CurrentScene()?.Name, World.Scenes.Active.Name, World.Scenes.Open.Count), Is.EqualTo(("Pier", "Harbor", 1)));
    }

    [Test]
    public void Scene_uses_the_games_screen_lock()
    {
        Go("Village");
        Scene.Lock("Loading...");
        // Locking twice and unlocking once must leave the screen free: locks are not counted.
        Scene.Lock();
        Assert.That((ScreenLock.IsLock, IsCovered("Village")), Is.EqualTo((true, true)));
        Scene.Unlock();
        Assert.That((ScreenLock.IsLock, IsCovered("Village"), Scene.ClosePopup("StoreUpdatePopup")), Is.EqualTo((false, false, false)));
    }

    [Test]
    public void Back_key_works_once_a_second_and_not_while_locked()
    {
        Go("Village");
        Scene.EnableAndroidEscapeEvent = true;
        // Waiting for more than a second makes sure the first press is not swallowed.
        Step(61);
        _log.Clear();
        PressEscape();
        // This press comes too soon after the previous one and must be ignored.
        PressEscape();
        Step(61);
        Scene.Lock();
        // A press under the lock must not start a new waiting time either, since the press after
        // unlocking follows without a pause and has to reach the popup.
        PressEscape();
        Scene.Unlock();
        Scene.ShowPopup("Hello");
        PressEscape();
        Assert.That(_log, Is.EqualTo(new[] { "Village escape", "Hello opens", "Hello escape" }));
    }

    [Test]
    public void Ads_are_shown_between_screens_unless_the_player_has_paid()
    {
        // Village is not in the set, so entering and leaving it brings no ad.
        var ads = new LoggingAds(_log) { Screens = { "Bakery", "Hello" } };
        Scene.Ads = ads;
        Go("Village");
        Go("Bakery");
        Go("Village");
        Scene.ShowPopup("Hello");
        Scene.ClosePopup("Hello");
        ads.IsPayer = true;
        Go("Bakery");
        // The final visit to Bakery is missing here because IsPayer was set before it.
        Assert.That(_log.Where(line => line.StartsWith("ad ", StringComparison.Ordinal)), Is.EqualTo(
            new[] { "ad before Bakery", "ad after Bakery", "ad before Hello", "ad after Hello" }));
    }

    /// <summary>
    /// Names given to QueuePopup whose answer has not arrived yet.
    /// </summary>
    private readonly HashSet<string> _queued = [];

    private void Go(string scene)
    {
        Scene.ChangeTo(scene);
        Step(ChangeFrames);
    }

    private void Fill(Thing root, params string[] scenes)
    {
        // Screens are later found by path, such as "PopupWnd/Hello", so these group names must
        // match the ones used in PopupOf and IsCovered.
        var (game, popups) = (new Thing("GameScene"), new Thing("PopupWnd"));
        foreach (var name in scenes) game.Add(OldScreen.Make(name, _log));
        foreach (var name in Popups) popups.Add(OldScreen.Make(name, _log));
        root.Add(game);
        root.Add(popups);
        root.Add(new Thing("UIOverlay"));
    }

    private Thing PopupOf(string name) => World.Scenes.Active.Root.Child("PopupWnd/" + name)!;

    private int DepthOf(string popup) => PopupOf(popup).Find<SortGroup>()!.Order;

    /// <summary>
    /// The name is looked up among the scenes first and then among the popups. An unknown name ends
    /// in an exception.
    /// </summary>
    private bool IsCovered(string screen) =>
        (World.Scenes.Active.Root.Child("GameScene/" + screen) ?? PopupOf(screen)).Child("curtain")!.Active;

    private sealed class SlowAnimation : Trait, IAnimationHandler
    {
        public Task CoShowAnimation() => Wait.Seconds(0.05f);

        public Task CoHideAnimation() => Wait.Seconds(0.05f);
    }

    private sealed class LoggingAds(List<string> log) : IAds
    {
        public HashSet<string> Screens { get; } = [];

        public bool IsPayer { get; set; }

        public bool IsPossibleToShowInterstitial(string screen, bool isEntering) => Screens.Contains(screen);

        public void ShowInterstitial(string screen, bool isEntering, Action closed)
        {
            log.Add($"ad {(isEntering ? "before" : "after")} {screen}");
            // The ad counts as closed at once, so whatever waits for it goes on within the same
            // call.
            closed();
        }
    }
}
