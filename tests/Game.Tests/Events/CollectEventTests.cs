using VelModule.Lynxwood;

namespace Custom.Tests.Events;

public sealed class CollectEventTests
{
    [Test]
    public void Every_event_is_listed_for_players()
    {
        using var game = new GameScreen();
        var listed = GameEvents.All.Select(gameEvent => gameEvent.Controller());
        Assert.That(EventController.ManagedEvents.Except(listed).Select(controller => controller.Name), Is.Empty);
    }

    [TestCase(DayOfWeek.Monday, 0, Description = "no rockets in this level")]
    [TestCase(DayOfWeek.Tuesday, 1, Description = "won at the first attempt")]
    [TestCase(DayOfWeek.Thursday, 2, Description = "moves are left")]
    [TestCase(DayOfWeek.Saturday, 1, Description = "three stars")]
    public void Win_counts_for_the_quest_of_the_day_on_which_the_level_began(DayOfWeek day, int progress)
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        EventDays.Open(nameof(DailyQuestManager));
        EventDays.GoTo(day);
        Win(game);
        Assert.That(DailyQuestManager.Instance.CurrentProgressInGame, Is.EqualTo(progress));
    }

    [Test]
    public void Fruits_of_the_day_are_booked_as_soon_as_the_level_is_won()
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        EventDays.Open(nameof(CandyDayManager));
        EventDays.GoTo(DayOfWeek.Friday);
        var fruits = CandyDayManager.Instance;
        while (fruits.GetCurrentStatus() != CollectEventController.Status.NORMAL || fruits.CurrentColorIndex != 0) GoToNextFriday();
        Win(game);
        Assert.That(fruits.CurrentProgress, Is.EqualTo(3));

        static void GoToNextFriday()
        {
            EventDays.PassMidnight();
            EventDays.GoTo(DayOfWeek.Friday);
        }
    }

    [Test]
    public void Days_with_a_finished_quest_are_marked_only_in_their_week()
    {
        using var game = new GameScreen();
        EventDays.Open(nameof(DailyQuestManager));
        EventDays.GoTo(DayOfWeek.Monday);
        var quest = DailyQuestManager.Instance;
        foreach (var (day, marked) in ((DayOfWeek, string)[])[(DayOfWeek.Tuesday, "2"), (DayOfWeek.Sunday, "27"), (DayOfWeek.Monday, "1")])
        {
            EventDays.GoTo(day);
            quest.OnGameStart();
            quest.AddProgressInLevel(quest.GoalCount);
            quest.BookProgress();
            quest.Claim();
            Assert.That(string.Concat(Enumerable.Range(0, 7).Where(quest.WasDone).Select(done => done + 1)), Is.EqualTo(marked));
        }
    }

    [Test]
    public void Reward_can_be_claimed_after_midnight_in_an_open_popup()
    {
        using var game = new GameScreen();
        EventDays.Open(nameof(DailyQuestManager));
        EventDays.GoTo(DayOfWeek.Tuesday);
        var quest = DailyQuestManager.Instance;
        quest.OnGameStart();
        quest.AddProgressInLevel(quest.GoalCount);
        quest.BookProgress();
        DailyQuestPopup.Kind.Show().Forget();
        Assert.That(game.Until(() => PopupManager.CurrentPopup is DailyQuestPopup && !PopupManager.IsChanging));
        EventDays.PassMidnight();
        game.Step();
        game.Press("Claim");
        Assert.That((Wallet.GetItemCount("coin"), quest.CurrentProgress, quest.GetCurrentQuest().Type),
            Is.EqualTo((30, 0, DailyQuestType.COLLECT_BOMB)), "a new quest has started");
        Assert.That(game.Until(() => GameScreen.Popup == nameof(RewardPopup)));
    }

    [Test]
    public void Title_names_the_day_of_a_quest_that_starts_when_the_popup_opens()
    {
        using var game = new GameScreen();
        EventDays.Open(nameof(DailyQuestManager));
        EventDays.GoTo(DayOfWeek.Monday);
        Assert.That(DailyQuestManager.Instance.CanCollect);
        EventDays.GoTo(DayOfWeek.Wednesday);
        BasePopupHandler.SetSeen(nameof(DailyQuestPopup));
        DailyQuestPopup.Kind.Show().Forget();
        Assert.That(game.Until(() => PopupManager.CurrentPopup?.Thing.FindAllBelow<Label>().Exists(label => label.Text == "Wednesday Quest") == true, 60));
    }

    [Test]
    public void Season_pauses_until_midnight_after_three_tasks()
    {
        using var map = new OpenMap(won: 10);
        var quest = SeasonQuestManager.All[0];
        EventDays.Open(quest.Name);
        EventDays.GoTo(DayOfWeek.Tuesday);
        for (var task = 1; task <= SeasonQuestManager.MaxClearCount; task++)
        {
            Assert.That(ReadState(), Is.EqualTo((true, false)), $"task {task}");
            quest.OnGameStart();
            quest.AddProgressInLevel(quest.GoalCount);
            quest.BookProgress();
            quest.Claim();
        }
        Assert.That(ReadState(), Is.EqualTo((false, true)));
        var menu = map.World.Scenes.Active.Root.FindBelow<LevelPageMenu>()!;
        menu.Show(LevelPageMenu.TYPE.HOME);
        map.Step(60);
        var closed = map.World.Scenes.Active.Root.FindBelow<SideButtons>()!.Thing.FindAllBelow<Label>().First(label => label.Text == "Closed");
        map.Click(closed.Thing.Parent!.Parent!.Child("Plate")!);
        map.Step(60);
        Assert.That(menu.IsHome, Is.False);
        EventDays.PassMidnight();
        Assert.That(ReadState(), Is.EqualTo((true, false)));

        (bool IsOpen, bool IsPaused) ReadState() => (
            FindOnPage(LevelPageMenu.TYPE.HOME, quest.Season.Id).FindAllBelow<Label>().Exists(label => label.Text == $"0/{quest.GoalCount}"),
            FindOnPage(LevelPageMenu.TYPE.EVENT, quest.Season.Name).Child("Timer")!.Active);

        Thing FindOnPage(LevelPageMenu.TYPE page, string name)
        {
            var menu = map.World.Scenes.Active.Root.FindBelow<LevelPageMenu>()!;
            menu.Show(page);
            map.Step(60);
            return menu.Thing.FindAllBelow<Part>(hiddenToo: true).First(part => part.Thing.Name == name).Thing;
        }
    }

    private static void Win(PlayedGame game)
    {
        game.Open(1);
        Assert.That(game.UntilReady());
        EventDays.PassMidnight();
        game.WinOneMove();
        Assert.That(game.Until(() => GameScreen.Popup == nameof(ClearPopup)));
    }
}
