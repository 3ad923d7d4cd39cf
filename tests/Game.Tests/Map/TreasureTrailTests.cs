using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Map;

public sealed class TreasureTrailTests
{
    [Test]
    public void Event_popup_waits_for_the_treasure_hunt_and_starts_the_next_level()
    {
        using var map = new OpenMap(won: 42);
        EventDays.Open(nameof(TreasureHuntManager), nameof(DailyQuestManager));
        BasePopupHandler.SetHaveEverSeen(DailyQuestPopup.Kind.Name, false);
        BeforeClearFailCount.Set(43, 5);
        LevelJournal.Current.Win(43);
        foreach (var (popup, button, won) in ((string, string, object?)[])
        [
            (nameof(TreasureHuntPopup), "OK", new LevelPageParameters(43, GoToNextLevel: false, PlayAnimation: true)),
            (DailyQuestPopup.Kind.Name, "Play", null),
        ])
        {
            Assert.That(map.Until(() => !Barriers.Current.AnyClosed));
            PageManager.ChangeImmediate("LevelPage", won);
            Assert.That(map.Until(() => GameScreen.Popup is not null && !PopupManager.IsChanging, frameLimit: 500));
            Assert.That(GameScreen.Popup, Is.EqualTo(popup));
            map.Press(button);
            Assert.That(map.Until(() => GameScreen.Popup != popup));
        }
        Assert.That(map.Until(() => GameScreen.Popup == nameof(ReadyPopup) && !PopupManager.IsChanging));
        map.PressEscape();
        Assert.That(map.Until(() => GameScreen.Popup is null && !PopupManager.IsChanging));
        map.Step(60);
        Assert.That(GameScreen.Popup, Is.Null, "the popup must open only once");
    }

    [Test]
    public void New_chest_is_explained_after_a_popup_that_opened_during_its_animation()
    {
        using var map = new OpenMap(won: 43);
        EventDays.Open(nameof(TreasureHuntManager));
        BeforeClearFailCount.Set(44, 5);
        LevelJournal.Current.Win(44);
        PageManager.ChangeImmediate("LevelPage", new LevelPageParameters(44, GoToNextLevel: false, PlayAnimation: true));
        Assert.That(map.Until(() => map.View.GetLevelButton(TreasureHuntManager.ChestLevel)!.Treasure.IsLive));
        map.Step(20); // the animation of the chest takes 30 frames
        Notices.ThankYou.Show().Forget();
        map.Step(60);
        map.PressEscape();
        Assert.That(map.Until(() => GameScreen.Popup == nameof(TreasureHuntPopup)));
    }

    [TestCase(44, "treasure_appear")]
    [TestCase(45, "treasure_move")]
    [TestCase(48, "key_get", Description = "the treasure belongs to the replaced game")]
    public void Game_loaded_during_the_animation_ends_the_news(int won, string sound)
    {
        using var map = new OpenMap(won: 43);
        EventDays.Open(nameof(TreasureHuntManager));
        BundleOffers.SetDidShowNow(BundleOffers.Beginner);
        BeforeClearFailCount.Set(44, 5);
        for (var level = 44; level <= won; level++) LevelJournal.Current.Win(level);
        PageManager.ChangeImmediate("LevelPage", new LevelPageParameters(won, GoToNextLevel: false, PlayAnimation: true));
        Assert.That(map.Until(() => map.PlayedSounds.Contains(sound)));
        TreasureHuntManager.Instance.LoadData(new() { once = [], times = [], texts = [] });
        Navigation.RedrawMap();
        map.Step(3 * Clock.Rate);
        Assert.That(GameScreen.Popup, Is.Null);
    }

    [Test]
    public void Expired_key_disappears_after_open_popups_are_closed()
    {
        using var map = new OpenMap(won: 43);
        EventDays.Open(nameof(TreasureHuntManager));
        BundleOffers.SetDidShowNow(BundleOffers.Beginner);
        BeforeClearFailCount.Set(44, 5);
        for (var level = 44; level <= 45; level++) LevelJournal.Current.Win(level);
        TreasureHuntNews.Current.SetSeen();
        PageManager.ChangeImmediate("LevelPage");
        Assert.That(map.Until(() => !Barriers.Current.AnyClosed));
        var key = map.View.GetLevelButton(TreasureHuntManager.ChestKeyLevel)!.Treasure;
        SettingPopup.Kind.Show().Forget();
        map.Step(60);
        GameLoop.Current.GetSingleton<DeviceClock>().TimeDiff += 5 * 60 * 60;
        map.Step(60);
        Assert.That((GameScreen.Popup, key.IsLive), Is.EqualTo((nameof(SettingPopup), true)));
        map.PressEscape();
        Assert.That(map.Until(() => GameScreen.Popup == nameof(TreasureHuntPopup) && !PopupManager.IsChanging));
        Assert.That(key.IsLive, Is.False);
        map.Press("OK");
        map.Step(60);
        Assert.That(GameScreen.Popup, Is.Null, "the message must appear only once");
    }

    [TestCase(14, true)]
    [TestCase(13, false, Description = "the next key would be beyond the last level")]
    public void Another_key_is_announced_only_if_enough_levels_are_left(int levelsLeft, bool hasNext)
    {
        using var map = new OpenMap(won: 1);
        var tricky = ThemeInfo.Current.MaxLevel - levelsLeft;
        PlayerInfo.Clear(tricky - 1);
        EventDays.Open(nameof(TreasureHuntManager));
        BeforeClearFailCount.Set(tricky, 5);
        for (var level = tricky; level <= tricky + 1; level++) LevelJournal.Current.Win(level);
        TreasureHuntNews.Current.SetSeen();
        EventDays.AdvanceUntil(() => TreasureHuntManager.IsKeyExpired);
        TreasureHuntPopup.Kind.Show().Forget();
        map.Step(60);
        Assert.That(map.World.Scenes.Active.Root.FindAllBelow<Label>().Exists(label => label.Text == "Locked"), Is.EqualTo(hasNext));
        Assert.That(PopupManager.CurrentPopup!.Thing.FindAllBelow<Label>().Exists(label => label.Text.Contains("Another one")), Is.EqualTo(hasNext));
    }

    [Test]
    public void Treasure_hunt_advances_when_the_mascot_reaches_its_levels()
    {
        using var map = new OpenMap(won: 42);
        EventDays.Open(nameof(TreasureHuntManager));
        BundleOffers.SetDidShowNow(BundleOffers.Beginner);
        BeforeClearFailCount.Set(43, 5);

        Win(43);
        Assert.That(GameScreen.Popup, Is.EqualTo(nameof(TreasureHuntPopup)));
        Assert.That(map.View.GetLevelButton(45)!.Treasure.IsLive);
        map.Press("OK");

        Win(44);
        Assert.That(GameScreen.Popup, Is.EqualTo(nameof(TreasureHuntPopup)));
        Assert.That((map.View.GetLevelButton(45)!.Treasure.IsLive, map.View.GetLevelButton(48)!.Treasure.IsLive), Is.EqualTo((false, true)));
        map.Press("OK");

        for (var level = 45; level <= 46; level++) Win(level, popup: false);
        Win(47);
        Assert.That(GameScreen.Popup, Is.EqualTo(nameof(RewardPopup)));
        Assert.That(map.View.GetLevelButton(48)!.Treasure.IsLive, Is.False);

        void Win(int level, bool popup = true)
        {
            Assert.That(map.Until(() => GameScreen.Popup is null && !PopupManager.IsChanging));
            LevelJournal.Current.Win(level);
            PageManager.ChangeImmediate("LevelPage", new LevelPageParameters(level, GoToNextLevel: false, PlayAnimation: true));
            Assert.That(map.Until(() => GameScreen.Popup is not null && !PopupManager.IsChanging, frameLimit: 500), Is.EqualTo(popup));
        }
    }
}
