namespace Custom;

/// <summary>A thing that can be won or bought, and how much of it.</summary>
public sealed class RewardDrawer : Part
{
    private const float CountShare = 0.34f; // of the height

    private readonly Image _rewardImage = new() { TakesTouches = false, Shape = ImageShape.Whole };
    private readonly Label _rewardCount;

    /// <param name="reward">What is shown at first.</param>
    /// <param name="place">Of the picture. The count lies on its lower edge.</param>
    /// <param name="letters">Of the count.</param>
    public RewardDrawer(RewardInfo reward, Box place, TextStyle? letters = null) : base("Reward", place)
    {
        var height = place.Size.Y * CountShare;
        _rewardCount = new("", height, letters ?? GameText.OnBoard);
        Add(_rewardImage);
        Add(new Thing("Count", Box.Bottom(2 * place.Size.X, height, y: -height / 2), _rewardCount));
        DrawReward(reward);
    }

    public void DrawReward(RewardInfo reward)
    {
        _rewardImage.Picture = World.Current.Pictures[ItemPictures.Of(reward)];
        _rewardCount.Text = CountOf(reward);
    }

    /// <summary>As the player reads it.</summary>
    public static string CountOf(RewardInfo reward) => reward switch
    {
        { Type: RewardType.TIME, Count: >= 60 } when reward.Count % 60 == 0 => $"{reward.Count / 60:N0} h",
        { Type: RewardType.TIME } => $"{reward.Count:N0} min",
        { ItemId: "coin" } => $"+{reward.Count:N0}",
        _ => $"×{reward.Count:N0}",
    };
}
