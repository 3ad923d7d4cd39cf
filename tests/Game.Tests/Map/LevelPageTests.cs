using System.Runtime.CompilerServices;
using System.Text;
using Coppermere.Content;
using Coppermere.Storage;
using VelModule.Core;
using VelModule.Lynxwood;
using VelModule.StoreUpdateBase;
using VelModule.TWConsent;
using VelModule.Utility;

namespace Custom.Tests.Map;

public sealed class LevelPageTests
{
    [TestCase(21, false)]
    [TestCase(320, true)] // there is no next level
    [TestCase(9, true)] // the player has repeated a level
    public void Map_shows_the_next_level_after_a_win(int won, bool goesToNextLevel)
    {
        using var map = new OpenMap(Math.Max(won, 21), new(won, goesToNextLevel, PlayAnimation: won > 9));
        Assert.That(map.Until(() => !Barriers.Current.AnyClosed, frameLimit: 200));
        Assert.That(map.View.DirectionToNextLevel, Is.Zero);
        Assert.That(PageManager.CurrentPage, Is.TypeOf<LevelPage>());
    }

    [TestCase(false, 600)]
    [TestCase(true, 10)]
    public void Next_level_opens_after_the_animation_or_at_once_after_a_click(bool clicks, int frames)
    {
        using var map = new OpenMap(won: 21, new(21, GoToNextLevel: true, PlayAnimation: true));
        map.Step(10);
        if (clicks) map.Click(Vector2.Zero);
        Assert.That(map.Until(() => PopupManager.CurrentPopup is ReadyPopup, frames));
        map.Step(120);
        Assert.That((map.View.GetLevelButton(22)!.Level, map.View.DirectionToNextLevel), Is.EqualTo((22, 0)));
    }

    [Test]
    public void New_land_is_shown_before_any_popup()
    {
        using var map = new OpenMap(won: 40, new(40, GoToNextLevel: true, PlayAnimation: true), isMuted: false);
        var start = map.Scroll.Offset;
        Assert.That(map.Until(() => GameScreen.Popup is not null, frameLimit: 900));
        Assert.That((map.Scroll.Offset > start, map.View.DirectionToNextLevel), Is.EqualTo((true, 0)));
    }

    [TestCase(BundleOffers.Beginner, nameof(BundlePopup))]
    [TestCase(null, nameof(DailyQuestPopup), Description = "introduces an event")]
    public void Popup_in_a_new_land_waits_for_a_message_that_opened_on_the_way(string? offer, string popup)
    {
        using var map = new OpenMap(won: 40, new(40, GoToNextLevel: false, PlayAnimation: true) { Offer = offer });
        EventDays.Open(nameof(DailyQuestManager));
        BasePopupHandler.SetHaveEverSeen(nameof(DailyQuestPopup), false);
        map.Step(Clock.Rate);
        Notices.ThankYou.Show().Forget();
        map.Step(6 * Clock.Rate); // the mascot has reached the new land
        Assert.That(GameScreen.Popup, Is.EqualTo(Notices.ThankYou.Name));
        map.PressEscape();
        Assert.That(map.Until(() => GameScreen.Popup == popup, frameLimit: 120));
    }

    [Test]
    public void Game_loaded_on_the_way_to_a_new_land_gets_no_offer_of_the_replaced_game()
    {
        using var map = new OpenMap(won: 40, new(40, GoToNextLevel: false, PlayAnimation: true) { Offer = LevelClearBundle.BundleId });
        map.Step(Clock.Rate);
        PlayerInfo.Clear(100);
        Navigation.RedrawMap();
        map.Step(6 * Clock.Rate);
        Assert.That(GameScreen.Popup, Is.Null);
    }

    [TestCase(40, false, 1)] // a popup of the map and the rating question are both due
    [TestCase(21, true, 0)]
    public void At_most_one_popup_opens_by_itself_between_two_levels(int won, bool hasHadOffer, int popups)
    {
        using var map = new OpenMap(won, new(won, GoToNextLevel: true, PlayAnimation: true) { HasSeenOffer = hasHadOffer }, isMuted: false);
        var seen = new List<string>();
        PopupEvents.Current.Opened += (popup, _) => seen.Add(popup);
        Assert.That(map.Until(() =>
        {
            if (GameScreen.Popup is not null and not nameof(ReadyPopup) && !PopupManager.IsChanging) map.PressEscape();
            return PopupManager.CurrentPopup is ReadyPopup && !PopupManager.IsChanging;
        }, frameLimit: 1500));
        Assert.That(seen, Has.Count.EqualTo(popups + 1), string.Join(", ", seen));
    }

    [TestCase(300, true)]
    [TestCase(320, false, Description = "the only level left to play")]
    public void Repeating_the_last_level_does_not_open_the_rating_question(int won, bool isAsked)
    {
        using var map = new OpenMap(won);
        map.Until(() => !Barriers.Current.AnyClosed);
        RateHandler.DidShowRateToday = false;
        PreferencesHelper.SetCountToday("LevelSceneEnter", 0); // the first visit of the day, which shows no offer
        PageManager.ChangeImmediate("LevelPage", new LevelPageParameters(won, GoToNextLevel: false, PlayAnimation: false));
        map.Step(2 * Clock.Rate);
        Assert.That(GameScreen.Popup, Is.EqualTo(isAsked ? Notices.HavingFun.Name : null));
    }

    [Test]
    public void Next_level_can_be_started_with_the_keyboard()
    {
        using var map = new OpenMap(won: 24);
        map.Until(() => !Barriers.Current.AnyClosed);
        foreach (var popup in new[] { nameof(ReadyPopup), null })
        {
            map.World.Input.ReportKeyDown(Key.Enter);
            map.World.Input.ReportKeyUp(Key.Enter);
            Assert.That(map.Until(() => GameScreen.Popup == popup && !PopupManager.IsChanging));
        }
        Assert.That(map.Until(() => World.Current.Scenes.Active.Name == Navigation.Play));
    }

    [Test]
    public void Tab_key_follows_the_order_of_the_levels()
    {
        using var map = new OpenMap(won: 59); // a new episode begins after the next level
        map.Until(() => !Barriers.Current.AnyClosed);
        List<int> path = [];
        for (var i = 0; i < 30; i++)
        {
            map.Press(Key.Tab);
            if (map.View.Thing.FindAllBelow<LevelButton>().Find(button => button.Thing.Child("Focus") is not null) is { } level) path.Add(level.Level);
        }
        Assert.That(path.Distinct(), Is.Ordered.And.Exactly(6).Items);
    }

    [Test]
    public void Map_can_be_used_after_its_animation_has_failed()
    {
        using var map = new OpenMap(won: 0, new(0, GoToNextLevel: false, PlayAnimation: true));
        Assert.That(map.Until(() => !Barriers.Current.AnyClosed));
        Assert.That(map.TakeErrors(), Is.Not.Empty, "the animation must fail");
    }

    [Test]
    public void Missing_level_shows_a_message()
    {
        using var map = new OpenMap(won: 0);
        map.Until(() => !Barriers.Current.AnyClosed);
        Navigation.OpenLevel(999);
        Assert.That(map.Until(() => GameScreen.Popup == Notices.DamagedLevel.Name));
        Assert.That(PageManager.CurrentPage, Is.TypeOf<LevelPage>());
    }

    [Test]
    public void Damaged_level_falls_back_to_the_old_one_or_shows_a_message()
    {
        using var map = new OpenMap(won: 24);
        map.Until(() => !Barriers.Current.AnyClosed);
        foreach (var (level, popup) in new[] { (25, nameof(ReadyPopup)), (999, Notices.DamagedLevel.Name) })
        {
            Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { [LevelFiles.PathOf(level)] = [1, 2, 3] }).WithFallback(Resources.Current);
            LevelPage.ShowReadyPopup(level);
            Assert.That(map.Until(() => GameScreen.Popup is not null && !PopupManager.IsChanging) ? GameScreen.Popup : null, Is.EqualTo(popup));
            map.PressEscape();
            map.Until(() => GameScreen.Popup is null && !PopupManager.IsChanging);
        }
        Assert.That(map.TakeErrors(), Has.All.Contains("can't be opened"));
    }

    [Test]
    public void New_levels_appear_as_soon_as_no_popup_is_open()
    {
        using var map = new OpenMap(won: 320);
        map.Until(() => !Barriers.Current.AnyClosed);
        MailBoxPopup.Kind.Show().Forget();
        map.Until(() => GameScreen.Popup is not null && !PopupManager.IsChanging);
        var road = Resources.Current.Text(LevelFiles.Folder + "ThemeInfo")!.TrimEnd().TrimEnd(']');
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            [LevelFiles.Folder + "ThemeInfo"] = Encoding.UTF8.GetBytes(road + """, {"DisplayName":"NEW LAND","EpisodeType":"SEA","LevelCount":20}]"""),
            [LevelFiles.PathOf(321)] = LevelFiles.Read(1)!,
        }).WithFallback(Resources.Current);
        map.Step(60);
        map.PressEscape();
        Assert.That(map.Until(() => map.View.GetLevelButton(321) is not null && !Barriers.Current.AnyClosed));
        map.Press("Play\n<size=30>Level 321</size>");
        Assert.That(map.Until(() => GameScreen.Popup == nameof(ReadyPopup)));
    }

    [TestCase(int.MaxValue)]
    [TestCase(-5)]
    public void Map_opens_with_any_stored_numbers(int number)
    {
        using var map = new OpenMap(won: 60);
        string[] counts =
        [
            "HIGHEST_CLEARED_LEVEL", "DAILY_REWARD_LAST_RECEIVED_TIMESTAMP_KEY_highBits", "PASS_LEVEL_KEY", "PASS_GOT_STAR_KEY",
            "CANDY_DAY_COLLECT_COLOR_INDEX_KEY", "DAILY_REWARD_STREAK", "WIN_STEAK_COUNT", "star_tournament_EVENT_ID",
        ];
        foreach (var key in counts) Preferences.Current.SetInt(key, number);
        Preferences.Current.SetString("CandyDayManager_DATE_CHECK_KEY", "9999/12/31 23:59:59");
        EventDays.Open(
            nameof(DailyRewardManager), nameof(WinStreakManager), nameof(PremiumPassManager), nameof(CandyDayManager), RankingEvent.StarTournament.Name);
        EventDays.AdvanceUntil(() => CandyDayManager.Instance.IsAvailableDay);
        PageManager.ChangeImmediate("LevelPage");
        Assert.That(map.Until(() =>
        {
            if (GameScreen.Popup is not null && !PopupManager.IsChanging) map.PressEscape(); // closes a popup that has opened by itself
            return !Barriers.Current.AnyClosed;
        }));
        Assert.That(map.View.GetLevelButton(Navigation.NextLevel), Is.Not.Null);
    }

    [TestCase("ThemeInfo")]
    [TestCase("LevelsDifficulty")]
    public void Missing_table_is_reported_and_the_map_can_be_used(string table)
    {
        using var map = new OpenMap(won: 24, content: Resources.InMemory(ReadTables(missing: table)));
        Assert.That(map.Until(() => GameScreen.Popup == Notices.DamagedGame.Name && !PopupManager.IsChanging));
        map.Press("OK");
        Assert.That(map.Until(() => !Barriers.Current.AnyClosed));
        Assert.That(map.View.GetLevelButton(25)?.Level, Is.EqualTo(25));
    }

    [TestCase("C:/players", false)]
    [TestCase(@"C:\players", true, Description = "JSON has no escape sequence \\p")]
    [TestCase(@"C:\temp", true, Description = "JSON reads \\t as a tab")]
    public void Unreadable_settings_are_reported_once_after_each_start(string path, bool isReported)
    {
        var files = ReadTables();
        files["vovuzorudid.configuration"] = Encoding.UTF8.GetBytes($$"""{ "serverFolder": "{{path}}" }""");
        using var map = new OpenMap(won: 24, content: Resources.InMemory(files));
        Assert.That(IsReported(), Is.EqualTo(isReported));
        Assert.That(
            map.TakeErrors().Any(error => error.Contains(@"with / and not with \", StringComparison.Ordinal)), Is.EqualTo(isReported), "also in the log");
        if (isReported) map.Press("OK");
        PageManager.ChangeImmediate("LevelPage");
        Assert.That(IsReported(), Is.False);

        bool IsReported()
        {
            map.Until(() => !PopupManager.IsChanging && (GameScreen.Popup is not null || !Barriers.Current.AnyClosed));
            return GameScreen.Popup == Notices.DamagedSettings.Name;
        }
    }

    [Test]
    public void Map_opens_one_popup_per_visit()
    {
        using var map = new OpenMap(won: 30, isMuted: false);
        foreach (var greeting in new[] { nameof(DailyRewardPopup), nameof(ConsentPopup), nameof(DailySpinPopup) })
        {
            Assert.That(map.Until(() => GameScreen.Popup == greeting && !PopupManager.IsChanging), greeting);
            Assert.That(Barriers.Current.AnyClosed);
            map.PressEscape();
            Assert.That(map.Until(() => !Barriers.Current.AnyClosed));
            Assert.That(GameScreen.Popup, Is.Null);
            PageManager.ChangeImmediate("LevelPage");
        }
    }

    [TestCase(4, false)] // the notice was already shown today
    [TestCase(5, true)]
    [TestCase(5, true, true, Description = "the server answers while the map is open")]
    [TestCase(6, false)]
    public void Required_update_cannot_be_skipped(int priority, bool stays, bool isMapOpen = false)
    {
        using var map = new OpenMap(won: 24);
        var store = new Store();
        StoreUpdateChecker.SystemUpdatePopupHandler = store;
        StoreUpdateChecker.StoreVersionGetter = () => Task.FromResult(new VelVersion("99.1.0", null));
        StoreUpdateChecker.VersionSuggestionsGetter = () =>
            Task.FromResult<IReadOnlyList<VersionSuggestion>>([new() { Version = "99.1.0", Priority = priority }]);
        StoreUpdateChecker.InitializeAsync(new("1.1.0", null)).Forget();
        if (!isMapOpen) PageManager.ChangeImmediate("LevelPage");
        if (map.Until(IsAsked, 60))
        {
            map.Press("Update");
            map.PressEscape();
            map.ClickOutsidePopup();
            map.Step(60);
        }
        Assert.That((IsAsked(), store.Visits), Is.EqualTo((stays, stays ? 2 : 0)));

        static bool IsAsked() => GameScreen.Popup == Notices.StoreUpdate.Name && !PopupManager.IsChanging;
    }

    [TestCase(4, null)]
    [TestCase(5, "FreeGiftPopup")]
    public void Free_gift_is_offered_after_five_levels(int won, string? greeting)
    {
        using var map = new OpenMap(won);
        PreferencesHelper.SetBool("RECEIVED_FREE_GIFT", false);
        PageManager.ChangeImmediate("LevelPage");
        map.Until(() => GameScreen.Popup is not null, 60);
        Assert.That(GameScreen.Popup, Is.EqualTo(greeting));
    }

    [Test]
    public void Map_opens_no_popup_when_it_changes_below_another_one()
    {
        using var map = new OpenMap(won: 21);
        MailBoxPopup.Kind.Show().Forget();
        Assert.That(map.Until(() => PopupManager.CurrentPopup is MailBoxPopup && !PopupManager.IsChanging));
        map.World.GetSingleton<DeviceClock>().TimeDiff += 24 * 60 * 60; // one day later, a new gift is due
        PageManager.Change("LevelPage");
        map.Step(60);
        map.PressEscape();
        map.Step(60);
        Assert.That(PopupManager.CurrentPopup, Is.Null);
    }

    [TestCase(21, 10, Description = "loaded while the new stars appear")]
    [TestCase(21, 80, Description = "loaded while the map moves to the next level")]
    [TestCase(100, 0, Description = "loaded while the result of the level was still open")]
    public void Game_loaded_after_a_win_shows_its_own_next_level(int wonOnReturn, int frames)
    {
        using var map = new OpenMap(wonOnReturn, new(21, GoToNextLevel: false, PlayAnimation: true));
        map.Step(frames);
        if (wonOnReturn < 100)
        {
            PlayerInfo.Clear(100);
            Navigation.RedrawMap();
        }
        map.Step(2 * Clock.Rate);
        Assert.That((map.View.GetLevelButton(101)?.Level, map.View.DirectionToNextLevel), Is.EqualTo((101, 0)));
    }

    [Test]
    public void Closed_map_is_released_from_memory()
    {
        using var map = new OpenMap(won: 24);
        VisitLevel(map);
        var old = ReferenceTo(map);
        VisitLevel(map);
        VisitLevel(map);
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.That(old.IsAlive, Is.False);
    }

    private static Dictionary<string, byte[]> ReadTables(string? missing = null)
    {
        var content = Path.Combine(AppContext.BaseDirectory, "content");
        return new DirectoryInfo(Path.Combine(content, "dataset")).EnumerateFiles("*", SearchOption.AllDirectories)
            .Where(file => missing is null || !file.Name.StartsWith(missing, StringComparison.Ordinal))
            .ToDictionary(file => Path.ChangeExtension(Path.GetRelativePath(content, file.FullName), null).Replace('\\', '/'),
                file => File.ReadAllBytes(file.FullName));
    }

    private static void VisitLevel(OpenMap map)
    {
        Navigation.OpenLevel(25);
        Assert.That(map.Until(() => PageManager.CurrentPage is PlayPage));
        map.Step(30); // returns to the map while the goals are still being shown
        Navigation.ReturnToMap();
        Assert.That(map.Until(() => Navigation.IsOnMap));
        map.Step(30);
    }

    [MethodImpl(MethodImplOptions.NoInlining)] // inlined, this method would keep a reference to the map on the stack
    private static WeakReference ReferenceTo(OpenMap map) => new(map.View);

    private sealed class Store : ISystemUpdatePopupHandler
    {
        public int Visits { get; private set; }

        public bool IsAvailable() => true;

        public Task Show()
        {
            Visits++;
            return Task.CompletedTask;
        }
    }
}
