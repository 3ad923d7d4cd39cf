namespace Custom;

/// <summary>A reward on its way to the bar that counts it. The player already owns it.</summary>
public sealed class GainedRewardItem : Part
{
    private const float Bend = 0.25f; // curve of the flight, as a share of its length
    private const float SizeAtEnd = 0.5f;
    private const float ShrinkSeconds = 0.1f;

    /// <param name="place">Where the reward appears.</param>
    /// <param name="isCounted">Shows the count below the picture.</param>
    public GainedRewardItem(RewardInfo reward, Box place, bool isCounted = true) : base("GainedReward", place)
    {
        Reward = reward;
        Add(isCounted
            ? new RewardDrawer(reward, new(place.Size.X, place.Size.Y)).Thing
            : new("Picture", Box.Fill(), new Image(ItemPictures.Of(reward.ItemId))));
    }

    public RewardInfo Reward { get; }

    /// <summary>Ends when the reward has landed.</summary>
    /// <param name="bar">The target that counts the reward.</param>
    public async Task FlyTo(IGainAnimatable bar, float seconds)
    {
        var (from, to, size) = (Thing.WorldPosition, bar.GetDestPos(), Thing.Scale);
        var distance = to - from;
        var bend = from + distance / 2 + new Vector2(distance.Y, -distance.X) * (from.X < to.X ? -Bend : Bend);
        await Thing.Run(0, 1, seconds, Fly).With(Ease.InBack);
        if (Thing.IsDestroyed) return;
        Enabled = false;
        bar.OnArrived();
        _ = Thing.ScaleTo(0, ShrinkSeconds).Then(Thing.Destroy);

        void Fly(float share)
        {
            Thing.WorldPosition = Vector2.Lerp(Vector2.Lerp(from, bend, share), Vector2.Lerp(bend, to, share), share);
            Thing.Scale = size * float.Lerp(1, SizeAtEnd, share);
        }
    }

    protected override void OnEnabled() => RewardsOnTheWay.Current.Add(Reward);

    protected override void OnDisabled() => RewardsOnTheWay.Current.Remove(Reward);
}
