namespace Custom;

/// <summary>A tray with prizes of the pass. Once they are ready, a click claims them.</summary>
internal sealed class PremiumPassButton : Part
{
    private const float PrizeSize = 92;
    private const float LockSize = 58;

    private readonly PassTrack _track;
    private readonly int _index;
    private readonly CustomButton _button;
    private readonly Thing _prizes = new("Prizes", Box.Fill(0, 14, 0, 0), new Row(gap: 16));
    private readonly Thing _check = new("Check", new Box(112, 112, 0, 4), new Image("stamp_taken") { TakesTouches = false });
    private readonly Thing _lock = new("Lock", Box.TopRight(LockSize, LockSize * 112 / 96, -4, -12), new Image("pass_lock") { TakesTouches = false });
    private Motion? _claimAnimation;

    /// <param name="index">Level of the pass, from 0.</param>
    /// <param name="claim">Called when the player clicks prizes that are ready.</param>
    public PremiumPassButton(PassTrack track, int index, Box place, Action<PremiumPassButton> claim) : base("Tray", place)
    {
        (_track, _index) = (track, index);
        _button = new(() => claim(this)) { OnClickNotInteractable = ShowMessage };
        // The button isn't the parent of the prizes, so that they stay bright when it is disabled.
        Add(new Thing("Button", Box.Fill(), new Image { Tint = Color.Clear }, _button));
        foreach (var reward in Rewards) _prizes.Add(new RewardDrawer(reward, new(PrizeSize, PrizeSize)));
        Add(_prizes, _check, _lock);
    }

    /// <summary>Things that show the prizes, one for each. The prizes fly to the player from there.</summary>
    public IReadOnlyList<Thing> Prizes => _prizes.Children;

    public bool CanClaim => _track.CanClaim(_index);

    private IReadOnlyList<RewardInfo> Rewards => _track.Rewards[_index];

    public IReadOnlyList<RewardInfo> Claim() => _track.Claim(_index);

    public void UpdateButtonState()
    {
        var isClaimed = _track.IsClaimed(_index);
        _button.IsUsable = CanClaim;
        (_prizes.Active, _check.Active, _lock.Active) = (!isClaimed, isClaimed, !_track.IsOpen);
        _claimAnimation?.Stop();
        _prizes.Angle = 0;
        _claimAnimation = CanClaim ? new Sequence().Add(_prizes.PunchAngle(7, 0.7f, swings: 5)).Pause(0.9f).Repeat(-1) : null;
    }

    private void ShowMessage() => TextBubble.Show(
        _track.IsClaimed(_index) ? "You already have this." : _track.IsOpen ? "Collect stars\nto get this!" : "This comes with\nthe Golden Pass.",
        new(0, 96), Thing);
}
