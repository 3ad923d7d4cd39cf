using Coppermere.Loop;
using Coppermere.Player;
using Custom;

namespace Coppermere.Gallery.Popups;

/// <summary>What the player gets.</summary>
internal static class RewardPopupExhibits
{
    private static readonly RewardInfo Hour = new(RewardType.TIME, "heart", 60);
    private static readonly RewardInfo[] Three = [RewardInfo.Hammer(2), RewardInfo.Coin(120), Hour];

    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(RewardPopup.Kind, "rewards leap out of a chest", new(Three, "Your reward!")),
        PopupExhibits.Open(RewardPopup.Kind, "they fly into their bars", new(Three, "Your reward!"), "claim",
            () => RewardManager.GiveRewards(Three, "gallery"), escapeAfter: 1.7f),
        PopupExhibits.Open(RewardPopup.Kind, "as many as can be", new([RewardInfo.Hammer(2), RewardInfo.Switcher(1), RewardInfo.HoneyBrush(1),
            RewardInfo.HoneyStick(1), RewardInfo.Coin(1_200), RewardInfo.Bomb(3), RewardInfo.Rainbow(3), Hour], "Welcome back!"), "eight"),
        PopupExhibits.OpenWith(EpisodeClearPopup.Kind, "a chest waits at the end of an episode", FillChest),
        PopupExhibits.OpenWith(EpisodeClearPopup.Kind, "coins, something to start with, and a tool", FillChest, "open", escapeAfter: 0.5f),
        PopupExhibits.OpenWith(ChristmasBundleBonusPopup.Kind, "more of what levels start with",
            () => ChristmasBundleBonusPopup.Of(RewardTables.HolidayBonus[1]), escapeAfter: 0.5f),
        PopupExhibits.Open(DailyRewardPopup.Kind, "today's gift waits", before: () => Pass(days: 3)),
        PopupExhibits.Open(DailyRewardPopup.Kind, "it is stamped, and flies away", "claim", () => Pass(days: 3), escapeAfter: 0.5f),
        PopupExhibits.Open(DailyRewardPopup.Kind, "the last day is the best", "seventh", () => Pass(days: 7)),
        PopupExhibits.Open(DailyRewardPopup.Kind, "the next gift comes tomorrow", "taken", () =>
        {
            Pass(days: 3);
            DailyRewardManager.ReceiveTodayReward();
        }),
    ];

    private static RewardPopup.Param FillChest() => new(EpisodeClearManager.GetNextEpisodeClearReward().All, "The chest is yours!", IsLocked: true);

    /// <summary>The player has come back each day, and taken all gifts but today's.</summary>
    private static void Pass(int days)
    {
        for (; days > 1; days--)
        {
            DailyRewardManager.ReceiveTodayReward();
            GameLoop.Current.The<DeviceClock>().TimeDiff += 24 * 60 * 60;
        }
    }
}
