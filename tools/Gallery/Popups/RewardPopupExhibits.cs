using Coppermere.Loop;
using Coppermere.Player;
using Custom;

namespace Coppermere.Gallery.Popups;

internal static class RewardPopupExhibits
{
    private static readonly RewardInfo Hour = new(RewardType.TIME, "heart", 60);
    private static readonly RewardInfo[] Three = [RewardInfo.Hammer(2), RewardInfo.Coin(120), Hour];

    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(RewardPopup.Kind, "rewards come out of a chest", new(Three, "Your reward!")),
        PopupExhibits.Open(RewardPopup.Kind, "they fly into their bars", new(Three, "Your reward!"), "claim",
            () => RewardManager.GiveRewards(Three, "gallery"), escapeAfter: 1.7f),
        PopupExhibits.Open(RewardPopup.Kind, "the maximum number of rewards", new([RewardInfo.Hammer(2), RewardInfo.Switcher(1), RewardInfo.HoneyBrush(1),
            RewardInfo.HoneyStick(1), RewardInfo.Coin(1_200), RewardInfo.Bomb(3), RewardInfo.Rainbow(3), Hour], "Welcome back!"), "eight"),
        PopupExhibits.OpenWith(EpisodeClearPopup.Kind, "a closed chest at the end of an episode", FillChest),
        PopupExhibits.OpenWith(EpisodeClearPopup.Kind, "the open chest", FillChest, "open", escapeAfter: 0.5f),
        PopupExhibits.OpenWith(ChristmasBundleBonusPopup.Kind, "bonus start boosters",
            () => ChristmasBundleBonusPopup.Of(RewardTables.HolidayBonus[1]), escapeAfter: 0.5f),
        PopupExhibits.Open(DailyRewardPopup.Kind, "today's gift is available", before: () => Pass(days: 3)),
        PopupExhibits.Open(DailyRewardPopup.Kind, "claiming a gift", "claim", () => Pass(days: 3), escapeAfter: 0.5f),
        PopupExhibits.Open(DailyRewardPopup.Kind, "the gift of the last day", "seventh", () => Pass(days: 7)),
        PopupExhibits.Open(DailyRewardPopup.Kind, "today's gift is already claimed", "taken", () =>
        {
            Pass(days: 3);
            DailyRewardManager.ReceiveTodayReward();
        }),
    ];

    private static RewardPopup.Param FillChest() => new(EpisodeClearManager.GetNextEpisodeClearReward().All, "The chest is yours!", IsLocked: true);

    /// <summary>Moves to the given day. The player has claimed all gifts before that day.</summary>
    private static void Pass(int days)
    {
        for (; days > 1; days--)
        {
            DailyRewardManager.ReceiveTodayReward();
            GameLoop.Current.GetSingleton<DeviceClock>().TimeDiff += 24 * 60 * 60;
        }
    }
}
