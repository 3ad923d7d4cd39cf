using Coppermere.Account;
using Coppermere.Player;
using Coppermere.Stage;
using Coppermere.Storage;
using Custom;
using HeartSystem;
using VovUzorudid.Store;

namespace Coppermere.Gallery.Popups;

/// <summary>All popups of the game in their different states. Each exhibit is named after the class of its popup.</summary>
internal static class PopupExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        Open(LevelCompletePopup.Kind, "after a won level", 10),
        Open(LevelCompletePopup.Kind, "after the last level", ThemeInfo.Current.MaxLevel, "last"),
        .. LevelPopupExhibits.All,
        .. RewardPopupExhibits.All,
        Open(HeartPopup.Kind, "the time until the next life, and lives for coins", before: () => HeartManager.UseHeart(3, "gallery")),
        Open(HeartPopup.Kind, "a life in the mailbox", "mail", () =>
        {
            HeartManager.UseHeart(5, "gallery");
            MailBox.AddSavedHeart(1);
        }),
        Open(HeartPopup.Kind, "a limit of seven lives for a while", "seven", () => HeartManager.AddBonusMaxHeartTime(TimeSpan.FromHours(1), 7)),
        Open(HeartPopup.Kind, "unlimited lives", "unlimited", () => HeartManager.AddInfiniteHeartTime(30)),
        Open(InventoryPopup.Kind, "the player's progress and possessions", before: FillInventory),
        Open(MailBoxPopup.Kind, "more lives than the player can take", before: () => MailBox.SavedHeartCount = 12),
        Open(MailBoxPopup.Kind, "an empty mailbox", "empty"),
        Open(BoosterAdvice.Kind, "a booster that the player owns", BoosterAdvice.Advise(BoosterInfo.Of(BoosterType.RAINBOW))),
        Open(BoosterPurchasePopup.Kind, "three for coins", new(BoosterInfo.Of(BoosterType.HAMMER)), before: () => Wallet.Gain("coin", 2_450, "gallery")),
        Open(BoosterPurchasePopup.Kind, "a gift when the booster is unlocked", new(BoosterInfo.Of(BoosterType.VERTICAL), IsFree: true), "free"),
        Open(PresentPopup.Kind, "a gift from the game's makers",
            new Present("Receive Items", "", "Receive", "",
                [RewardInfo.Coin(50), RewardInfo.Bomb(2), RewardInfo.Line(3), RewardInfo.Hammer(1), RewardInfo.Rainbow(1)])),
        Open(PresentPopup.Kind, "with a message",
            new Present("Happy baking!", "Thank you for your letter.\nThis is for you.", "OK", "", [RewardInfo.Coin(50)]), "letter"),
        Open(RewardVideoPopup.Kind, "the second video ad is available", before: () => RewardVideo.Receive(0)),
        Open(HelpPopup.Kind, "frequently asked questions", Question.All),
        .. Question.All.Select((question, i) => Open(HelpPopup.Kind, "an answer", [question], $"{i + 1}")),
        Open(SettingPopup.Kind, "volume and other settings", before: () => (GameSetting.Music.Volume, GameSetting.Effects.Volume) = (0.7f, 0.4f)),
        .. AccountExhibits.All,
        Open(OpinionPopup.Kind, "a rating with a comment"),
        Open(UpdatePopup.Kind, "the news of an update, one after another"),
        Open(NoticePopup.Kind, "a question from a service",
            new Notice("Alert", "mascot_think", "New version", "Would you like to look\nat what is new?", "Yes", "Later")),
        Open(Notices.MustUpdate.Kind, "an update that can't be skipped", Notices.MustUpdate, "must"),
        .. Notices.All.Select(notice => Open(notice.Kind, notice.Title, notice)),
    ];

    private static void FillInventory()
    {
        PlayerInfo.Clear(24);
        for (var level = 1; level <= 24; level++) StarCount.Set(level, 1 + level % 3);
        RewardManager.GiveRewards([RewardInfo.Bomb(12), RewardInfo.Line(1_200)], "gallery");
    }

    public static Exhibit Open<TAnswer>(PopupKind<TAnswer> kind, string description, string? state = null, Action? before = null, float? escapeAfter = null) =>
        Open(kind, description, () => kind.Show, state, before, escapeAfter);

    public static Exhibit Open<TParameter, TAnswer>(
        PopupKind<TParameter, TAnswer> kind, string description, TParameter parameter,
        string? state = null, Action? before = null, float? escapeAfter = null) =>
        OpenWith(kind, description, () => parameter, state, before, escapeAfter);

    /// <param name="makeParameter">Creates the popup's parameter. Called after <paramref name="before"/>.</param>
    /// <param name="state">Name of this state, if the popup has several exhibits.</param>
    /// <param name="before">Changes to the player's state before the popup opens.</param>
    /// <param name="escapeAfter">Seconds from the opening of the popup until the Escape key is pressed. Null if it isn't pressed.</param>
    public static Exhibit OpenWith<TParameter, TAnswer>(
        PopupKind<TParameter, TAnswer> kind, string description, Func<TParameter> makeParameter,
        string? state = null, Action? before = null, float? escapeAfter = null) =>
        Open(kind, description, () =>
        {
            var parameter = makeParameter();
            return () => kind.Show(parameter);
        }, state, before, escapeAfter);

    private static Exhibit Open(PopupKind kind, string description, Func<Func<Task>> prepare, string? state, Action? before, float? escapeAfter) =>
        new($"popup/{kind.Name}{(state is null ? "" : "/" + state)}", description, world =>
        {
            Preferences.Current = new();
            before?.Invoke();
            GameParts.Register(world);
            var show = prepare();
            world.Scenes.Active.Root.Add(new Thing("Screen", new Canvas { SortingLayer = "Background" })
            {
                new Thing("Background", Box.Fill(), new Image("bg_play_village")),
                new TextButton(ButtonStyle.Green, "Open", new(340, 100, 0, -560), () => show().Forget()),
            });
            show().Forget();
            if (escapeAfter is { } seconds) PressEscape(world, seconds).Forget();
        }, Seconds: 2.5f)
        {
            Popup = kind.Name,
        };

    private static async Task PressEscape(World world, float seconds)
    {
        await world.Waits.Seconds(seconds);
        world.Input.ReportKeyDown(Key.Escape);
        world.Input.ReportKeyUp(Key.Escape);
    }
}
