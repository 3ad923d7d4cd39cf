using Coppermere.Content;
using Coppermere.Storage;
using HeartSystem;
using Tarnwick.Promotion;
using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Play;

/// <summary>Everything from the last move of a level to the next page.</summary>
public sealed class LevelEndTests
{
    private const string GiveUp = "No, thanks";
    private const string ConfirmGivingUp = "End the level";

    private PlayedGame _game;

    [SetUp]
    public void Open()
    {
        _game = new(PlayedGame.OneMove, PlayedGame.OneMove, "moves: 1\ngoal: destroy f 99\nsymbol: SOON = !c timeCount=1\nboard:\na a b SOON\nb c a d");
        Play(1);
    }

    [TearDown]
    public void Close() => _game.Dispose();

    [TestCase("Next!", true)]
    [TestCase("", false)]
    public void A_won_level_leads_back_to_the_map(string answer, bool opensNextLevel)
    {
        _game.WinOneMove();
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(ClearPopup)));
        Assert.That((PlayerInfo.HighestClearedLevelIndex, StarCount.Get(1), PlayerInfo.IsLevelFirstTryCleared(1), HeartManager.GetHeart()),
            Is.EqualTo((1, 3, true, 5)), "stored before the popup opens");
        var popup = PopupManager.CurrentPopup;
        Assert.That(_game.Until(() => popup!.Thing.FindAllBelow<Label>().Exists(label => label.Text == "Next!")));
        if (opensNextLevel) _game.Press(answer);
        else _game.Click("Close");
        Assert.That(_game.Until(() => Navigation.IsOnMap));
    }

    [Test]
    public void Pressing_Enter_repeatedly_leads_back_to_the_map()
    {
        _game.WinOneMove();
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(ClearPopup) && !PopupManager.IsChanging));
        for (var i = 0; i < 60 && !Navigation.IsOnMap; i++)
        {
            _game.Press(Key.Enter);
            _game.Step(Clock.Rate / 6);
        }
        Assert.That(Navigation.IsOnMap);
    }

    [TestCase(null)]
    [TestCase(Key.Enter)]
    [TestCase(Key.Escape)]
    public void Skipping_bonus_time_leaves_no_moves_on_the_counter(Key? key)
    {
        Close();
        _game = new(PlayedGame.OneMove.Replace("moves: 3", "moves: 20", StringComparison.Ordinal));
        PlayerInfo.HighestAttemptedLevelIndex = 2; // new players can't skip bonus time, so this player has tried level 2
        Play(1);
        _game.WinOneMove();
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(LevelCompletePopup)));
        _game.Step(Clock.Rate / 2);
        ClickOrPress();
        Assert.That(_game.Session.GetCurrentStateIndex(), Is.EqualTo(GameStateIndex.BONUS), "the first click only closes the celebration");
        ClickOrPress();
        Assert.That(_game.Session.GetCurrentStateIndex(), Is.Not.EqualTo(GameStateIndex.BONUS));
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(ClearPopup)));
        var counter = _game.World.Scenes.Active.Root.FindBelow<MoveLeftHolder>()!;
        Assert.That(counter.Thing.FindAllBelow<Label>().ConvertAll(label => label.Text), Is.EqualTo(["0", "Moves"]));

        void ClickOrPress()
        {
            if (key is { } pressed) _game.Press(pressed);
            else _game.Click(Vector2.Zero);
        }
    }

    [Test]
    public void Escape_ends_bonus_time_without_opening_the_settings()
    {
        Play(1);
        PlayerInfo.HighestAttemptedLevelIndex = 2;
        var settings = _game.World.Scenes.Active.Root.FindBelow<SettingPlaySceneHandler>()!;
        _game.WinOneMove();
        _game.PressEscape(); // pressed while the last pieces are still falling
        Assert.That(settings.IsSettingOn);
        Assert.That(_game.Until(() => _game.Session.GetCurrentStateIndex() == GameStateIndex.BONUS));
        Assert.That(settings.IsSettingOn, Is.False);
        _game.PressEscape();
        Assert.That((_game.Session.GetCurrentStateIndex() == GameStateIndex.BONUS, settings.IsSettingOn), Is.EqualTo((false, false)));
    }

    [Test]
    public void Rewards_are_kept_when_the_window_closes_right_after_the_winning_move()
    {
        EventDays.Open(nameof(PiggyBankManager), nameof(PremiumPassManager), nameof(DailyQuestManager));
        Play(1);
        _game.WinOneMove();
        Assert.That(_game.Until(() => !LevelJournal.Current.IsInLevel));
        Assert.That(PlayedGame.Popup, Is.Null, "the last pieces are still falling");
        Assert.That((PlayerInfo.HighestClearedLevelIndex, StarCount.Get(1), PlayerInfo.IsLevelFirstTryCleared(1)), Is.EqualTo((1, 3, true)));
        Assert.That((PiggyBankManager.GetCoins(), PremiumPassManager.GotStars), Is.EqualTo((27, 3)));
    }

    [TestCase(0, nameof(PiggyBankClearRibbonPopup))]
    [TestCase(420, nameof(QuestClearRibbonPopup), Description = "the piggy bank is full, and the player has been told often enough")]
    public void Piggy_bank_and_event_gains_appear_in_one_popup_that_closes_with_a_click(int coins, string expectedPopup)
    {
        EventDays.Open(nameof(PiggyBankManager), nameof(DailyQuestManager), nameof(CandyDayManager));
        EventDays.GoTo(DayOfWeek.Friday);
        BasePopupHandler.SetSeen(nameof(PiggyBankPopup));
        PiggyBankManager.SetCoins(coins);
        PiggyBankManager.FullGainsToday = 3;
        _ = (PiggyBankManager.ShouldAnnouncePurchase(), PiggyBankManager.ShouldAnnounceFull());
        Play(1);
        foreach (var collectEvent in CollectEventController.ManagedEvents) collectEvent.AddProgressInLevel(2);
        _game.WinOneMove();
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(ClearPopup)));
        Assert.That(_game.Until(() => PlayedGame.Popup != nameof(ClearPopup) && !PopupManager.IsChanging));
        Assert.That(PlayedGame.Popup, Is.EqualTo(expectedPopup));
        var gauges = PopupManager.CurrentPopup!.Thing.FindAllBelow<PrizeGauge>().Count + PopupManager.CurrentPopup.Thing.FindAllBelow<PiggyBankGauge>().Count;
        Assert.That(gauges, Is.EqualTo(coins == 0 ? 3 : 2));
        _game.ClickOutsidePopup();
        Assert.That(_game.Until(() => PopupManager.CurrentPopup is ClearPopup popup && HasNextButton(popup), Clock.Rate / 2));

        static bool HasNextButton(ClearPopup popup) => popup.Thing.FindAllBelow<Label>().Exists(label => label.Text == "Next!");
    }

    [Test]
    public void A_win_with_a_very_low_score_earns_one_star_and_shows_its_rewards()
    {
        Close();
        _game = new(PlayedGame.OneMove.Replace("stars: 10 20 30", "stars: 70000 80000 90000", StringComparison.Ordinal));
        EventDays.Open(nameof(PiggyBankManager));
        BasePopupHandler.SetSeen(nameof(PiggyBankPopup));
        Play(1);
        _game.WinOneMove();
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(PiggyBankClearRibbonPopup)));
        var stars = PopupManager.GetOpenedPopups.First().Thing.FindBelow<StarsHolder>()!.Thing.FindAllBelow<Image>();
        Assert.That((stars.Count(star => star.Picture!.Name == "star_full"), StarCount.Get(1)), Is.EqualTo((1, 1)));
    }

    [TestCase("GROW a d a SEED", 0)]
    [TestCase("SEED a d a GROW", 0)]
    [TestCase("GROW a d a c", 1, Description = "the win counts even if the game closes while the last pieces are falling")]
    public void A_goal_is_not_reached_if_the_same_match_creates_new_goal_pieces(string lowest, int won)
    {
        Close();
        _game = new($"moves: 5\ngoal: clear GROW\nstars: 10 20 30\ncolors: c d e f\n\nboard:\n+ + + + +\nc d e d c\nc e a e f\n{lowest}\n");
        Play(1);
        _game.Drag(_game.Session.GetTile(2, 0)!, _game.Session.GetTile(2, 1)!);
        if (won == 0) _game.Step(6 * Clock.Rate);
        else Assert.That(_game.Until(_game.Session.IsMissionCompleted) && !_game.Session.IsWaiting());
        _game.Step();
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(won));
        _game.World.App.Quit();
        Assert.That((PlayerInfo.HighestClearedLevelIndex, HeartManager.GetHeart()), Is.EqualTo((won, 4 + won)));
    }

    [Test]
    public void Repeated_clicks_do_not_buy_the_bundle_offered_after_a_win()
    {
        PlayerInfo.Clear(9);
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        _game.WinOneMove();
        _game.Until(() => PlayedGame.Popup == nameof(ClearPopup));
        _game.Until(() => PopupManager.CurrentPopup!.Thing.FindAllBelow<Label>().Exists(label => label.Text == "Next!"));
        _game.Step(Clock.Rate); // waits until the button has grown to full size
        var next = PopupManager.CurrentPopup!.Thing.FindAllBelow<Label>().Find(label => label.Text == "Next!")!.Thing.WorldPosition;
        for (var click = 0; click < 12; click++)
        {
            _game.Click(next);
            _game.Step(3);
        }
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(BundlePopup) && !PopupManager.IsChanging, 1));
        _game.PressEscape();
        Assert.That(_game.Until(() => Navigation.IsOnMap));
    }

    [Test]
    public void The_price_of_the_piggy_bank_is_not_at_the_place_of_the_next_button()
    {
        BasePopupHandler.SetSeen(nameof(PiggyBankPopup));
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        _game.WinOneMove();
        Assert.That(_game.Until(() => FindNext() is not null));
        _game.Step(Clock.Rate); // waits until the button has grown to full size
        var next = FindNext()!.Thing.FindAbove<Button>()!.Thing;
        var edges = new[] { -0.5f, 0, 0.5f }.Select(offset => next.PointToWorld(next.Box!.Size * offset * new Vector2(0, 0.95f))).ToList();
        PiggyBankManager.SetCoins(300);
        PiggyBankPopup.Kind.Show(300).Forget();
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(PiggyBankPopup) && !PopupManager.IsChanging));
        edges.ForEach(_game.Click);
        _game.Step(10);
        Assert.That(PlayedGame.Popup, Is.EqualTo(nameof(PiggyBankPopup)), "no purchase has started");
        Answer<PiggyBankPopup>(TallymanConfig.GetShopItemByID(PiggyBankManager.ShopItemId)!.GetPriceString());
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(PurchasePopup)));

        Label? FindNext() => PopupManager.CurrentPopup?.Thing.FindAllBelow<Label>().Find(label => label.Text == "Next!");
    }

    [TestCase(true)]
    [TestCase(false)]
    public void An_ad_between_two_levels_can_be_closed_immediately(bool clicksNext)
    {
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            ["adconfig.none"] = """{ "mediation": "", "order": [{ "adNetwork": "", "adType": "INTERSTITIAL", "primaryKey": "test" }] }"""u8.ToArray(),
            ["InterstitialZone"] = """[{ "Name": "ClearPopup", "Interval": 0 }]"""u8.ToArray(),
        }).WithFallback(Resources.Current);
        AdManager.Instance.SetMediationHelper(new LocalVideoAds());
        _game.WinOneMove();
        _game.Until(() => PopupManager.CurrentPopup is ClearPopup popup && popup.Thing.FindAllBelow<Label>().Exists(label => label.Text == "Next!"));
        if (clicksNext) Answer<ClearPopup>("Next!");
        else _game.PressEscape();
        Assert.That(_game.Until(() => _game.World.Scenes.Persistent.Root.FindBelow<VideoScreen>() is not null));
        Assert.That(PageManager.CurrentPage, Is.InstanceOf<PlayPage>());
        _game.PressEscape();
        Assert.That(_game.Until(() => Navigation.IsOnMap && !ScreenMultiLock.IsLock));
    }

    [Test]
    public void A_lost_level_can_be_continued_as_often_as_the_player_pays()
    {
        Wallet.Gain("coin", 70 + 140 + 209, "test");
        foreach (var offer in (string[])["+5 moves  Free!", "+5 moves  <sprite=0> 70", "+5 moves  <sprite=0> 140"])
        {
            Lose();
            Answer<ContinuePopup>(offer);
            Assert.That(_game.UntilReady() && _game.Session.GetAllowedMove() == 5, offer);
        }

        Lose();
        Answer<ContinuePopup>("+5 moves  <sprite=0> 210");
        Assert.That((PlayedGame.Popup, Wallet.GetItemCount("coin"), HeartManager.GetHeart()),
            Is.EqualTo((nameof(StorePopup), 209, 5)), "the shop opens, because one coin is missing");
        Assert.That(_game.Until(() => !PopupManager.IsChanging));
        _game.PressEscape();
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(ContinuePopup)));
    }

    [Test]
    public void No_buy_button_appears_where_the_player_just_clicked_no()
    {
        RewardVideoAds.Source = new WatchedVideos();
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        Wallet.Gain("coin", 500, "test");
        var places = new HashSet<Vector2>();
        foreach (var offer in (string[])["+5 moves  Free!", "+5 moves  <sprite=0> 70", "+5 moves  <sprite=0> 140"])
        {
            Lose();
            Assert.That(_game.Until(() => PlayedGame.Popup == nameof(ContinuePopup) && !PopupManager.IsChanging));
            var no = PopupManager.CurrentPopup!.Thing.FindAllBelow<Label>().Find(label => label.Text == GiveUp)!.Thing.WorldPosition;
            places.Add(new(MathF.Round(no.X, 2), MathF.Round(no.Y, 2)));
            Answer<ContinuePopup>(offer);
            Assert.That(_game.UntilReady());
        }

        Assert.That(places, Has.Count.EqualTo(1));
        var coins = Wallet.GetItemCount("coin");
        Lose();
        foreach (var popup in (string[])[nameof(ContinuePopup), nameof(ContinuePopup), nameof(BundlePopup)])
        {
            Assert.That(_game.Until(() => PlayedGame.Popup == popup && !PopupManager.IsChanging), popup);
            _game.Step(2 * Clock.Rate);
            _game.Click(places.Single());
        }
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(FailPopup)));
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(coins));
    }

    [Test]
    public void Moves_bought_with_key_and_mouse_at_the_same_time_are_paid_for_once()
    {
        PreferencesHelper.SetBool("USED_FREE_CONTINUE_KEY", true);
        Wallet.Gain("coin", 500, "test");
        Lose();
        _game.Until(() => PlayedGame.Popup == nameof(ContinuePopup) && !PopupManager.IsChanging);
        _game.World.Input.ReportKeyDown(Key.Tab); // selects a button, because none is focused at first
        _game.Step(2);
        _game.World.Input.ReportKeyDown(Key.Enter);
        _game.Step(2);
        _game.Press("+5 moves  <sprite=0> 70");
        _game.World.Input.ReportKeyUp(Key.Enter);
        _game.Step(2);
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(430));
    }

    [Test]
    public void A_video_ad_gives_three_moves_and_locks_other_buttons()
    {
        var video = new PendingVideo();
        RewardVideoAds.Source = video;
        PreferencesHelper.SetBool("USED_FREE_CONTINUE_KEY", true);
        Wallet.Gain("coin", 500, "test");
        Lose();
        Answer<ContinuePopup>("+3 moves  <sprite=0>");
        _game.Press("+5 moves  <sprite=0> 70");
        for (var i = 0; i < 2; i++)
        {
            _game.PressEscape(); // pressed before the video has started
            _game.Step(Clock.Rate / 2);
        }
        video.End.SetResult(true);
        _game.Press("No, thanks");
        Assert.That(_game.UntilReady(), Is.True);
        Assert.That((_game.Session.GetAllowedMove(), Wallet.GetItemCount("coin")), Is.EqualTo((3, 500)));
    }

    [Test]
    public void Giving_up_shows_a_warning_and_costs_one_life()
    {
        Lose();
        Answer<ContinuePopup>(GiveUp);
        _game.Press(ConfirmGivingUp);
        _game.Step(2);
        Assert.That(PlayedGame.Popup, Is.EqualTo(nameof(ContinuePopup)), "the first click only shows what is lost, and a double click doesn't confirm it");
        _game.Step(Clock.Rate / 2);
        Answer<ContinuePopup>(ConfirmGivingUp);
        Assert.That(_game.Until(() => PlayedGame.Popup is nameof(FailPopup) or nameof(BundlePopup)) && PlayedGame.Popup == nameof(FailPopup),
            "no bundle is offered while the next continue is free");
        Assert.That((HeartManager.GetHeart(), FailCount.Get(1), PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((4, 1, 0)), "stored before the popup opens");
        Answer<FailPopup>("Try again");
        Assert.That(_game.UntilReady() && _game.Session.GetAllowedMove() == 3);
        Assert.That(HeartManager.GetHeart(), Is.EqualTo(4));
    }

    [Test]
    public void The_warning_lists_a_life_when_unlimited_lives_have_just_ended()
    {
        HeartManager.AddInfiniteHeartTime(1);
        Lose();
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(ContinuePopup) && !PopupManager.IsChanging));
        _game.World.GetSingleton<DeviceClock>().TimeDiff += 2 * 60;
        _game.Press(GiveUp);
        Assert.That(PopupManager.CurrentPopup!.Thing.FindAllBelow<Image>().Select(image => image.Thing.Name), Has.One.EqualTo("Loss"));
    }

    [Test]
    public void Escape_returns_from_the_board_to_the_offer()
    {
        HeartManager.AddInfiniteHeartTime(30);
        Lose();
        Answer<ContinuePopup>("See the board");
        _game.PressEscape();
        Answer<ContinuePopup>("+5 moves  Free!");
        Assert.That(_game.UntilReady() && _game.Session.GetAllowedMove() == 5);
    }

    [Test]
    public void A_level_can_be_continued_with_coins_bought_while_giving_up()
    {
        PreferencesHelper.SetBool("USED_FREE_CONTINUE_KEY", true);
        HeartManager.AddInfiniteHeartTime(30);
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        Lose();
        Answer<ContinuePopup>(GiveUp);
        Answer<BundlePopup>(TallymanConfig.GetShopItemByID(DontGiveUp.BundleId)!.GetPriceString());
        Answer<PurchasePopup>("Buy");
        Answer<ContinuePopup>("+5 moves  <sprite=0> 70");
        Assert.That(_game.UntilReady() && _game.Session.GetAllowedMove() == 5);
        var hammers = _game.World.Scenes.Active.Root.FindBelow<BoosterHolder>()!.GetButton(BoosterType.HAMMER)!.Child("Badge/Count")!.Find<Label>()!.Text;
        Assert.That(hammers, Is.EqualTo($"{Wallet.GetItemCount(Items.Hammer)}"), "the button counts the hammers from the bundle");
    }

    [Test]
    public void Trying_again_requires_a_life()
    {
        HeartManager.UseHeart(4, "test");
        _game.Session.PushState(GameStateIndex.FAIL, true);
        Answer<FailPopup>("Try again");
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(HeartPopup) && !PopupManager.IsChanging));
        HeartManager.SetMaxHeart("test");
        _game.PressEscape();
        _game.Step(Clock.Rate);
        Assert.That(PopupManager.CurrentPopup!.Thing.FindBelow<HeartsLeft>()!.Thing.FindAllBelow<Image>().Count(heart => !heart.IsGray), Is.EqualTo(5));
        Answer<FailPopup>("Try again");
        Assert.That(_game.UntilReady(), Is.True);
    }

    [TestCase(true, 3)]
    [TestCase(false, 0)]
    public void A_long_winning_streak_can_be_saved_by_a_purchase(bool isBought, int streak)
    {
        Director.Instance.Initialize().Forget();
        Assert.That(_game.Until(() => Director.Instance.IsDirectorInitialized));
        EventDays.Open(nameof(WinStreakManager));
        EventDays.GoTo(DayOfWeek.Saturday);
        Preferences.Current.SetInt("CROWN_RUSH_FAIL_COUNT_AT_MAX_STACK_KEY", 2);
        WinStreakManager.SetWinStreak(3);
        _game.Session.PushState(GameStateIndex.FAIL, true);
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(CrownProtectPopup) && !PopupManager.IsChanging));
        Assert.That(WinStreakManager.GetWinStreak(), Is.Zero, "the streak is already lost, so killing the game can't save it");
        if (isBought)
        {
            Answer<CrownProtectPopup>(TallymanConfig.GetShopItemByID(CrownProtection.ShopItemId)!.GetPriceString());
            Answer<PurchasePopup>("Buy");
        }
        else
        {
            _game.PressEscape();
        }
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(FailPopup)));
        Assert.That(WinStreakManager.GetWinStreak(), Is.EqualTo(streak));
    }

    [Test]
    public void The_offer_to_save_a_winning_streak_ends_with_its_weekend()
    {
        EventDays.GoTo(DayOfWeek.Sunday);
        CrownProtectPopup.Kind.Show().Forget();
        _game.Step(2 * Clock.Rate);
        Assert.That(PlayedGame.Popup, Is.EqualTo(nameof(CrownProtectPopup)));
        EventDays.PassMidnight();
        Assert.That(_game.Until(() => PlayedGame.Popup is null, 60));
    }

    [TestCase(1, "+5 moves  Free!", 5)]
    [TestCase(3, "Snooze +5  Free!", 2)]
    public void Continuing_after_an_alarm_extends_the_countdown_and_adds_moves_only_if_none_are_left(int moves, string offer, int left)
    {
        Play(3);
        _game.Session.SetAllowedMove(moves);
        _game.Drag(_game.Session.GetTile(2, 0)!, _game.Session.GetTile(2, 1)!);
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(ContinuePopup)));
        Assert.That(PopupManager.CurrentPopup!.Thing.FindAllBelow<Label>().Select(label => label.Text), Does.Contain("The alarm went off!"));
        Answer<ContinuePopup>(offer);
        Assert.That(_game.UntilReady());
        _game.Step(2 * Clock.Rate); // waits until the added moves have arrived
        var clock = _game.Session.Tiles.Select(tile => tile.GetEntity<CustomTimeBombPiece>()).Single(piece => piece is not null)!;
        Assert.That((clock.TimeCount, _game.Session.GetAllowedMove(), Shown()), Is.EqualTo((5, left, $"{left}")));

        string Shown() => _game.World.Scenes.Active.Root.FindBelow<MoveLeftHolder>()!.Thing.Child("Number")!.Find<Label>()!.Text;
    }

    [Test]
    public void Leaving_a_level_asks_first_and_costs_a_life()
    {
        _game.Session.DecreaseAllowedMove(increaseUsedMove: true);
        foreach (var stay in (Action[])[() => Answer<PlayExitPopup>("Keep playing"), _game.PressEscape, _game.ClickOutsidePopup])
        {
            ClickQuit();
            stay();
            Assert.That(_game.UntilReady());
        }

        ClickQuit();
        Answer<PlayExitPopup>("Leave");
        Assert.That(_game.Until(() => Navigation.IsOnMap));
        Assert.That(HeartManager.GetHeart(), Is.EqualTo(4));

        void ClickQuit()
        {
            _game.Click("Cogwheel");
            _game.Click("Quit");
            Assert.That(_game.Until(() => PlayedGame.Popup == nameof(PlayExitPopup) && !PopupManager.IsChanging));
        }
    }

    [TestCase(false)]
    [TestCase(true, Description = "no move is possible, so the result already waits behind the question")]
    public void A_player_who_confirms_leaving_gets_no_offer_if_the_level_was_lost_during_the_question(bool isForced)
    {
        _game.Session.DecreaseAllowedMove(increaseUsedMove: true);
        _game.Click("Cogwheel");
        _game.Click("Quit");
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(PlayExitPopup) && !PopupManager.IsChanging));
        Lose(isForced); // the last move ends behind the question
        _game.Step(2 * Clock.Rate);
        Answer<PlayExitPopup>("Leave");
        _game.Step(4 * Clock.Rate);
        Assert.That((Navigation.IsOnMap, PlayedGame.Popup == nameof(FailPopup), HeartManager.GetHeart()), Is.EqualTo((!isForced, isForced, 4)));
    }

    [TestCase(false, false)]
    [TestCase(true, true, Description = "the boosters are already on the board")]
    [TestCase(true, false, Description = "the boosters are free for a time")]
    public void Leaving_before_the_first_move_costs_only_the_boosters_used(bool hasBoosters, bool arePaid)
    {
        Wallet.Gain(Items.Line, 1, "test");
        if (!arePaid) BoosterInfo.Of(BoosterType.LINE).AddInfiniteTime(minutes: 30);
        _game.Open(1, hasBoosters ? [BoosterInfo.Of(BoosterType.LINE)] : []);
        Assert.That(_game.UntilReady());
        var hearts = HeartManager.GetHeart();
        _game.Click("Cogwheel");
        _game.Click("Quit");
        Assert.That(_game.Until(() => Navigation.IsOnMap || PlayedGame.Popup == nameof(PlayExitPopup)));
        Assert.That((Navigation.IsOnMap, HeartManager.GetHeart(), Wallet.GetItemCount(Items.Line)), Is.EqualTo((!arePaid, hearts, arePaid ? 0 : 1)));
    }

    [TestCase(false, 5)]
    [TestCase(true, 4)]
    public void Closing_the_window_costs_a_life_after_the_first_move(bool hasMoved, int hearts)
    {
        if (hasMoved) _game.Session.DecreaseAllowedMove(increaseUsedMove: true);
        _game.World.App.Quit();
        Assert.That(HeartManager.GetHeart(), Is.EqualTo(hearts));
    }

    [TestCase("aaad", false, 5, Description = "pieces match by themselves at the start")]
    [TestCase("aead", true, 4, Description = "the booster scores nothing")]
    public void Closing_the_window_before_the_first_move_costs_a_life_only_after_a_booster(string row, bool usesBooster, int hearts)
    {
        Close();
        _game = new(PlayedGame.OneMove.Replace("destroy a 3", "destroy f 99", StringComparison.Ordinal).Replace("aead", row, StringComparison.Ordinal));
        Play(1);
        Assert.That(_game.Session.Score > 0, Is.Not.EqualTo(usesBooster));
        if (usesBooster)
        {
            var boosters = _game.World.Scenes.Active.Root.FindBelow<BoosterHolder>()!;
            boosters.Select(PlayBoosterInfo.All.First(booster => booster.IsSwitch));
            _game.Drag(_game.Session.GetTile(0, 2)!, _game.Session.GetTile(1, 2)!);
            Assert.That(_game.Until(() => boosters.Selected is null && _game.Session.GetTile(0, 2).GetColor() != _game.Session.GetTile(2, 2).GetColor()));
            Assert.That(_game.UntilReady() && _game.Session.Score == 0);
        }

        _game.World.App.Quit();
        Assert.That(HeartManager.GetHeart(), Is.EqualTo(hearts));
    }

    [Test]
    public void Closing_the_window_costs_no_life_while_more_moves_are_offered()
    {
        Lose();
        Assert.That(_game.Until(() => PlayedGame.Popup == nameof(ContinuePopup)));
        _game.World.App.Quit();
        Assert.That(HeartManager.GetHeart(), Is.EqualTo(5));
    }

    [Test]
    public void Quitting_after_the_winning_move_does_not_ask_about_giving_up()
    {
        _game.WinOneMove();
        Assert.That(_game.Until(() => !LevelJournal.Current.IsInLevel));
        _game.Click("Cogwheel");
        _game.Click("Quit");
        Assert.That(_game.Until(() => PlayedGame.Popup is not null));
        Assert.That(PlayedGame.Popup, Is.EqualTo(nameof(LevelCompletePopup)));
    }

    [TestCase(true)]
    [TestCase(false, Description = "a game without lives")]
    public void Leaving_without_anything_to_lose_does_not_ask(bool hasLives)
    {
        if (hasLives) HeartManager.AddInfiniteHeartTime(30);
        else HeartManager.UseHeartSystem = false;
        _game.Session.DecreaseAllowedMove(increaseUsedMove: true);
        _game.Click("Cogwheel");
        _game.Click("Quit");
        Assert.That(_game.Until(() => Navigation.IsOnMap));
    }

    [Test]
    public void A_level_gets_easier_after_many_losses_until_it_is_won()
    {
        var maxLosses = ConfigurationUtility.GetCurrentConfiguration().MaximumFailCount;
        HeartManager.AddInfiniteHeartTime(30);
        for (var losses = 0; losses < 8; losses++)
        {
            Assert.That(_game.Session.CurrentDynamicDifficulty,
                Is.EqualTo(losses < maxLosses ? DynamicDifficulty.NORMAL : DynamicDifficulty.EASY), $"after {losses} losses");
            _game.Session.PushState(GameStateIndex.FAIL, true);
            Answer<FailPopup>("Try again");
            Assert.That(_game.UntilReady());
        }

        LevelJournal.Current.Win(1);
        Play(1);
        Assert.That(_game.Session.CurrentDynamicDifficulty, Is.EqualTo(DynamicDifficulty.NORMAL), "after the win");
    }

    private void Play(int level)
    {
        _game.Open(level);
        Assert.That(_game.UntilReady());
    }

    private void Lose(bool isForced = false)
    {
        _game.Session.SetAllowedMove(0);
        _game.Session.PushState(GameStateIndex.FAIL, isForced);
    }

    private void Answer<TPopup>(string text)
    {
        Assert.That(_game.Until(() => PopupManager.CurrentPopup is TPopup && !PopupManager.IsChanging), typeof(TPopup).Name);
        _game.Press(text);
    }

    private sealed class PendingVideo : IVideoAds
    {
        public TaskCompletionSource<bool> End { get; } = new();

        public bool IsReady => true;

        public Task<bool> Show(string zone) => End.Task;
    }
}
