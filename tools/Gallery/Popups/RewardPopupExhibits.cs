using Coppermere.Loop;
using Coppermere.Player;
using Custom;

namespace Coppermere.Gallery.Popups;

internal static class RewardPopupExhibits
{
    private static readonly RewardInfo HourOfLives = new(RewardType.TIME, "heart", 60);
    private static readonly RewardInfo[] ThreeRewards = [RewardInfo.Hammer(2), RewardInfo.Coin(120), HourOfLives];

    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(RewardPopup.Kind, "rewards come out of a chest", new(ThreeRewards, "Your reward!")),
        PopupExhibits.Open(RewardPopup.Kind, "the rewards fly into their bars", new(ThreeRewards, "Your reward!"), "claim",
            () => RewardManager.GiveRewards(ThreeRewards, "gallery"), escapeAfter: 1.7f),
        PopupExhibits.Open(RewardPopup.Kind, "the maximum number of rewards", new([RewardInfo.Hammer(2), RewardInfo.Switcher(1), RewardInfo.HoneyBrush(1),
            RewardInfo.HoneyStick(1), RewardInfo.Coin(1_200), RewardInfo.Bomb(3), RewardInfo.Rainbow(3), HourOfLives], "Welcome back!"), "eight"),
        PopupExhibits.OpenWith(EpisodeClearPopup.Kind, "a closed chest at the end of an episode", FillChest),
        PopupExhibits.OpenWith(EpisodeClearPopup.Kind, "the open chest", FillChest, "open", escapeAfter: 0.5f),
        PopupExhibits.OpenWith(ChristmasBundleBonusPopup.Kind, "bonus start boosters",
            () => ChristmasBundleBonusPopup.Of(RewardTables.HolidayBonus[1]), escapeAfter: 0.5f),
        PopupExhibits.Open(DailyRewardPopup.Kind, "today's gift is available", before: () => GoToDay(day: 3)),
        PopupExhibits.Open(DailyRewardPopup.Kind, "claiming a gift", "claim", () => GoToDay(day: 3), escapeAfter: 0.5f),
        PopupExhibits.Open(DailyRewardPopup.Kind, "the gift of the last day", "seventh", () => GoToDay(day: 7)),
        PopupExhibits.Open(DailyRewardPopup.Kind, "today's gift is already claimed", "taken", () =>
        {
            GoToDay(day: 3);
            DailyRewardManager.ReceiveTodayReward();
        }),
    ];

    private static RewardPopup.Param FillChest() => new(EpisodeClearManager.GetNextEpisodeClearReward().All, "The chest is yours!", IsLocked: true);

    /// <summary>Claims the daily gifts of all days before the given one, and moves the clock to that day.</summary>
    private static void GoToDay(int day)
    {
        for (; day > 1; day--)
        {
            DailyRewardManager.ReceiveTodayReward();
            GameLoop.Current.GetSingleton<DeviceClock>().TimeDiff += 24 * 60 * 60;
        }
    }
}
