using Coppermere.Player;
using Coppermere.Storage;

namespace Custom.Tests.Map;

public sealed class SideButtonsTests
{
    [TestCase("", "Video", true)]
    [TestCase("coppermere.isRich", "Video", false, TestName = "Paying players are offered no videos")]
    [TestCase("REWARD_VIDEO_POPUP_TODAY_WATCH_COUNT_KEY", "Video", false)]
    [TestCase("", "Beginner", true)]
    [TestCase("HAS_PURCHASED_beginnersbundle", "Beginner", false)]
    [TestCase("", "Mail", false)]
    [TestCase("MAILBOX_HEART_COUNT_KEY", "Mail", true)]
    public void Buttons_appear_and_disappear_by_themselves(string key, string button, bool isShown)
    {
        using var map = new OpenMap(won: 24);
        RewardVideoAds.Source = new WatchedVideos();
        if (key.EndsWith("COUNT_KEY", StringComparison.Ordinal)) PreferencesHelper.AddCountToday(key, 3);
        else if (key.Length > 0) Preferences.Current.SetInt(key, 1);
        map.Step(60);
        Assert.That(Buttons(map).Contains(button), Is.EqualTo(isShown));
    }

    [Test]
    public void Full_column_keeps_buttons_that_are_the_only_way_to_their_popup()
    {
        using var map = new OpenMap(won: 45);
        EventDays.Plan("GoldTicketManager 0 on", "PiggyBankManager 0 on", "StarTournamentManager 0 on", "TeamChallengeManager 0 on",
            "NewSpringQuestManager 0 on 2020-01-01 2099-01-01");
        RewardVideoAds.Source = new WatchedVideos();
        var temporaryButtons = GameEvents.All.Where(gameEvent => gameEvent is { Side: ButtonSide.Right, HasButton: not null });
        EventDays.AdvanceUntil(() => temporaryButtons.Count(gameEvent => gameEvent.HasButton!()) == 3);
        map.Step(60);
        Assert.That(Buttons(map), Does.Contain("Season").And.Not.Contain("Beginner"), "the bundle is also in the shop");
    }

    [Test]
    public void Season_button_opens_the_shop_with_its_bundles()
    {
        foreach (var (season, hasShop) in Season.All.Zip([true, false, false, true]))
        {
            using var map = new OpenMap(won: 5);
            EventDays.Open(season);
            map.Step(60);
            var button = map.World.Scenes.Active.Root.FindBelow<SideButtons>()!.Thing.FindAllBelow<Part>().First(part => part.Thing.Name == "Season");
            map.Click(button.Thing.Child("Plate")!);
            map.Step(60);
            Assert.That((GameScreen.Popup == nameof(EventStorePopup), map.World.Scenes.Active.Root.FindBelow<LevelPageMenu>()!.IsHome),
                Is.EqualTo((hasShop, hasShop)), season.Id);
        }
    }

    [Test, Platform(Exclude = "Win", Reason = "The time zone can't be changed there.")]
    public void Season_button_shows_the_time_left_on_a_day_with_23_hours()
    {
        TestTimeZone.Set("Europe/Berlin");
        try
        {
            using var map = new OpenMap(won: 5);
            EventDays.Plan("NewSpringQuestManager 0 on 2030-03-04 2030-04-01");
            var start = new DateTime(2030, 3, 31, 0, 0, 30, DateTimeKind.Utc); // an hour before daylight saving time begins
            GameLoop.Current.GetSingleton<DeviceClock>().TimeDiff += (long)(start - DateTimeWrapper.NowUtc).TotalSeconds;
            map.Step(60);
            var button = map.World.Scenes.Active.Root.FindBelow<SideButtons>()!.Thing.FindAllBelow<Part>().First(part => part.Thing.Name == "Season");
            Assert.That(button.Thing.FindAllBelow<Label>().Select(label => label.Text), Has.One.StartsWith("21:59"));
        }
        finally
        {
            TestTimeZone.Set();
        }
    }

    [Test]
    public void Event_button_counts_collected_items_when_they_arrive()
    {
        using var map = new OpenMap(won: 45);
        var quest = CollectItem();
        map.Step(60);
        Assert.That(Texts(map), Does.Contain($"0/{quest.GoalCount}"), "the item hasn't arrived yet");
        map.World.Scenes.Active.Root.FindBelow<SideButtons>()!.Gain();
        Assert.That(map.Until(() => Texts(map).Contains($"1/{quest.GoalCount}"), 200) && quest.NewProgress == 0);
    }

    [Test]
    public void Event_button_ignores_items_that_were_collected_in_a_replaced_game()
    {
        using var map = new OpenMap(won: 45);
        var (quest, game) = (DailyQuestManager.Instance, new UGD());
        quest.OnGameStart();
        quest.SaveData(game);
        quest.AddProgressInLevel(1);
        quest.BookProgress();
        quest.LoadData(game);
        map.Step(60);
        Assert.That(Texts(map), Does.Contain($"0/{quest.GoalCount}"));
    }

    [Test]
    public void Flying_items_disappear_when_the_map_is_redrawn()
    {
        using var map = new OpenMap(won: 45);
        CollectItem();
        map.World.Scenes.Active.Root.FindBelow<SideButtons>()!.Gain();
        map.Step(Clock.Rate / 2);
        Navigation.RedrawMap();
        map.Step(3 * Clock.Rate);
        Assert.That(map.World.Scenes.Active.Root.FindAllBelow<SideButtonView>().Select(button => button.Thing.Child("Gain")), Is.All.Null);
    }

    [Test]
    public void Event_button_that_had_no_room_appears_with_the_whole_count()
    {
        using var map = new OpenMap(won: 45);
        var quest = CollectItem();
        var button = map.World.Scenes.Active.Root.FindAllBelow<SideButtonView>().Single(view => view.Thing.Name == GameEvents.DailyQuest.Name);
        button.Refresh(hasRoom: false);
        button.Gain(fromRight: false).Forget();
        button.Refresh(hasRoom: true);
        Assert.That(button.Thing.FindAllBelow<Label>().Select(label => label.Text), Does.Contain($"1/{quest.GoalCount}"));
    }

    private static DailyQuestManager CollectItem()
    {
        var quest = DailyQuestManager.Instance;
        quest.OnGameStart();
        quest.AddProgressInLevel(1);
        quest.BookProgress();
        return quest;
    }

    private static IEnumerable<string> Texts(OpenMap map) =>
        map.World.Scenes.Active.Root.FindBelow<SideButtons>()!.Thing.FindAllBelow<Label>().Select(label => label.Text);

    private static IEnumerable<string> Buttons(OpenMap map) =>
        map.World.Scenes.Active.Root.FindBelow<SideButtons>()!.Thing.FindAllBelow<CustomButton>().Select(button => button.Thing.Parent!.Name);
}
