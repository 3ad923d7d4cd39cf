namespace Custom;

/// <summary>An icon to which rewards fly if there is no bar that counts them.</summary>
public sealed class GainIcon : Part, IGainAnimatable
{
    private readonly Func<RewardInfo, bool> _accepts;

    /// <param name="picture">Name of the picture of the place where the rewards are kept.</param>
    /// <param name="accepts">Returns true for rewards that fly to this icon.</param>
    public GainIcon(string picture, Func<RewardInfo, bool> accepts) : base(picture, new Box(96, 96))
    {
        _accepts = accepts;
        Add(new Image(picture) { TakesTouches = false });
    }

    public bool IsValidGainUI(RewardInfo reward) => _accepts(reward);

    public Vector2 GetDestPos() => Thing.WorldPosition;

    public void OnArrived() => Landing.Show(Thing);
}
