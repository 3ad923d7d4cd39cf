using Utility;

namespace Custom;

/// <summary>The picture of a reward or an article, with its count.</summary>
public sealed class RewardDrawer : Part
{
    private const float CountShare = 0.34f; // height of the count, as a share of the picture's height
    private const float MinCountHeight = 27; // smallest readable height of the count

    /// <param name="place">Place of the picture. The count covers its lower edge.</param>
    /// <param name="hasCount">False if one count is shown for several things.</param>
    public RewardDrawer(RewardInfo reward, Box place, bool hasCount = true) : base("Reward", place)
    {
        Add(new Image(ItemPictures.Of(reward)) { TakesTouches = false, Shape = ImageShape.Fitted });
        if (!hasCount) return;
        var height = Math.Max(place.Size.Y * CountShare, MinCountHeight);
        Add(new Thing("Count", Box.Bottom(2 * place.Size.X, height, y: -height / 2), new Label(CountOf(reward), height, GameText.OnBoard)));
    }

    private static string CountOf(RewardInfo reward) => reward switch
    {
        { IsTime: true } => LocalTimerManager.ToString(TimeSpan.FromMinutes(reward.Count), TimerDisplayFormat.Reward).TrimEnd(),
        { ItemId: Items.Coin } => $"+{reward.Count:N0}",
        { ItemId: Items.Spin } => reward.Count == 1 ? "1 spin" : $"{reward.Count:N0} spins",
        _ => $"×{reward.Count:N0}",
    };
}
