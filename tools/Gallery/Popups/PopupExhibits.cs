using Coppermere.Account;
using Coppermere.Player;
using Coppermere.Stage;
using Coppermere.Storage;
using Custom;
using HeartSystem;
using VovUzorudid.Store;

namespace Coppermere.Gallery.Popups;

/// <summary>The popups of the game, by the names of their classes, each in its states.</summary>
internal static class PopupExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        Open(LevelCompletePopup.Kind, "the player is praised", 10),
        Open(LevelCompletePopup.Kind, "the end of the road", ThemeInfo.Current.MaxLevel, "last"),
        .. LevelPopupExhibits.All,
        .. RewardPopupExhibits.All,
        Open(HeartPopup.Kind, "the next life comes, or can be bought", before: () => HeartManager.UseHeart(3, "gallery")),
        Open(HeartPopup.Kind, "the mail has a life", "mail", () =>
        {
            HeartManager.UseHeart(5, "gallery");
            MailBox.AddSavedHeart(1);
        }),
        Open(HeartPopup.Kind, "seven lives fit in for a while", "seven", () => HeartManager.AddBonusMaxHeartTime(TimeSpan.FromHours(1), 7)),
        Open(HeartPopup.Kind, "lives without end", "endless", () => HeartManager.AddInfiniteHeartTime(30)),
        Open(InventoryPopup.Kind, "how far the player is, and what he owns", before: FillBag),
        Open(MailBoxPopup.Kind, "more lives wait than fit in", before: () => MailBox.SavedHeartCount = 12),
        Open(MailBoxPopup.Kind, "nothing has come", "empty"),
        Open(BoosterAdvice.Kind, "a booster that the player owns", BoosterAdvice.Advise(BoosterInfo.Of(BoosterType.RAINBOW))),
        Open(BoosterPurchasePopup.Kind, "three for coins", new(BoosterInfo.Of(BoosterType.HAMMER)), before: () => Wallet.Gain("coin", 2_450, "gallery")),
        Open(BoosterPurchasePopup.Kind, "a gift with the level that brings it", new(BoosterInfo.Of(BoosterType.VERTICAL), IsFree: true), "free"),
        Open(PresentPopup.Kind, "the baker brings what the makers send",
            new Present("Receive Items", "", "Receive", "",
                [RewardInfo.Coin(50), RewardInfo.Bomb(2), RewardInfo.Line(3), RewardInfo.Hammer(1), RewardInfo.Rainbow(1)])),
        Open(PresentPopup.Kind, "with a few words",
            new Present("Happy baking!", "Thank you for your letter.\nThis is for you.", "OK", "", [RewardInfo.Coin(50)]), "letter"),
        Open(RewardVideoPopup.Kind, "the second film waits", before: () => RewardVideo.Receive(0)),
        Open(HelpPopup.Kind, "what players ask most", Question.All),
        .. Question.All.Select((question, i) => Open(HelpPopup.Kind, "an answer", [question], $"{i + 1}")),
        Open(SettingPopup.Kind, "what can be turned down or switched off", before: () => (GameSetting.Music.Volume, GameSetting.Effects.Volume) = (0.7f, 0.4f)),
        .. AccountExhibits.All,
        Open(OpinionPopup.Kind, "stars and a line, where no store asks for them"),
        Open(UpdatePopup.Kind, "the news come one by one"),
        Open(NoticePopup.Kind, "what services have to ask",
            new Notice("Alert", "mascot_think", "New version", "Would you like to look\nat what is new?", "Yes", "Later")),
        Open(Notices.MustUpdate.Kind, "nothing leads past it", Notices.MustUpdate, "must"),
        .. Notices.All.Select(notice => Open(notice.Kind, notice.Title, notice)),
    ];

    private static void FillBag()
    {
        PlayerInfo.Clear(24);
        for (var level = 1; level <= 24; level++) StarCount.Set(level, 1 + level % 3);
        RewardManager.GiveRewards([RewardInfo.Bomb(12), RewardInfo.Line(1_200)], "gallery");
    }

    public static Exhibit Open<TAnswer>(PopupKind<TAnswer> kind, string what, string? state = null, Action? before = null, float? escapeAfter = null) =>
        Open(kind, what, () => kind.Show, state, before, escapeAfter);

    public static Exhibit Open<TAsk, TAnswer>(
        PopupKind<TAsk, TAnswer> kind, string what, TAsk ask, string? state = null, Action? before = null, float? escapeAfter = null) =>
        OpenWith(kind, what, () => ask, state, before, escapeAfter);

    /// <param name="kind">Of the popup.</param>
    /// <param name="what">To look for.</param>
    /// <param name="makeAsk">What the popup is told, made for a new player.</param>
    /// <param name="state">Which of several.</param>
    /// <param name="before">What else has happened to the player.</param>
    /// <param name="escapeAfter">Seconds until the back key is pressed.</param>
    public static Exhibit OpenWith<TAsk, TAnswer>(
        PopupKind<TAsk, TAnswer> kind, string what, Func<TAsk> makeAsk, string? state = null, Action? before = null, float? escapeAfter = null) =>
        Open(kind, what, () =>
        {
            var ask = makeAsk();
            return () => kind.Show(ask);
        }, state, before, escapeAfter);

    private static Exhibit Open(PopupKind kind, string what, Func<Func<Task>> prepare, string? state, Action? before, float? escapeAfter) =>
        new($"popup/{kind.Name}{(state is null ? "" : "/" + state)}", what, world =>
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
