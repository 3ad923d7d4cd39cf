using Utility;

namespace Custom;

/// <summary>A thing that can be won or bought, and how much of it.</summary>
public sealed class RewardDrawer : Part
{
    private const float CountShare = 0.34f; // of the height
    private const float LeastCount = 27; // can still be read

    /// <param name="reward">What is shown.</param>
    /// <param name="place">The place of the picture. The count lies on its lower edge.</param>
    /// <param name="hasCount">False where one count stands for several things.</param>
    public RewardDrawer(RewardInfo reward, Box place, bool hasCount = true) : base("Reward", place)
    {
        Add(new Image(ItemPictures.Of(reward)) { TakesTouches = false, Shape = ImageShape.Whole });
        if (!hasCount) return;
        var height = Math.Max(place.Size.Y * CountShare, LeastCount);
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
