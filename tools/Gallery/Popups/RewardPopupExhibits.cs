using Coppermere.Player;
using Custom;

namespace Coppermere.Gallery.Popups;

/// <summary>What the player gets.</summary>
internal static class RewardPopupExhibits
{
    private static readonly RewardInfo Hour = new(RewardType.TIME, "heart", 60);

    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(RewardPopup.Kind, "rewards leap out of a chest", new([RewardInfo.Hammer(2), RewardInfo.Coin(120), Hour], "Your reward!")),
        PopupExhibits.Open(RewardPopup.Kind, "as many as can be", new([RewardInfo.Hammer(2), RewardInfo.Switcher(1), RewardInfo.HoneyBrush(1),
            RewardInfo.HoneyStick(1), RewardInfo.Coin(1_200), RewardInfo.Bomb(3), RewardInfo.Rainbow(3), Hour], "Welcome back!"), "eight"),
    ];
}
