namespace Custom;

/// <summary>Takes rewards that no bar counts.</summary>
public sealed class GainIcon : Part, IGainAnimatable
{
    private readonly Func<RewardInfo, bool> _takes;

    /// <param name="picture">The picture of where they are kept.</param>
    /// <param name="takes">Which ones.</param>
    public GainIcon(string picture, Func<RewardInfo, bool> takes) : base(picture, new Box(96, 96))
    {
        _takes = takes;
        Add(new Image(picture) { TakesTouches = false });
    }

    public bool IsValidGainUI(RewardInfo reward) => _takes(reward);

    public Vector2 GetDestPos() => Thing.WorldPosition;

    public void OnArrived() => Landing.Show(Thing);
}
