namespace Coppermere.Player;

/// <summary>One of the two rows of prizes that lie along the pass.</summary>
public sealed class PassTrack
{
    private readonly string _key;
    private readonly string _origin;

    /// <param name="key">What was taken is stored under this.</param>
    /// <param name="origin">What the log names as the origin of its prizes.</param>
    /// <param name="rewards">The prizes of each level of the pass.</param>
    internal PassTrack(string key, string origin, IEnumerable<IReadOnlyList<RewardInfo>> rewards) => (_key, _origin, Rewards) = (key, origin, [.. rewards]);

    public IReadOnlyList<IReadOnlyList<RewardInfo>> Rewards { get; }

    /// <summary>The player may take what he has reached.</summary>
    public bool IsOpen => this != PremiumPassManager.Premium || PremiumPassManager.IsPremium;

    /// <summary>The places of those that were taken, from 0.</summary>
    public IReadOnlyList<int> Claimed
    {
        get => [.. Enumerable.Range(0, Rewards.Count).Where(IsClaimed)];
        internal set
        {
            for (var index = 0; index < Rewards.Count; index++) PreferencesHelper.SetBool(_key + index, value.Contains(index));
        }
    }

    public bool IsClaimed(int index) => PreferencesHelper.GetBool(_key + index);

    public bool CanClaim(int index) => IsOpen && index < PremiumPassManager.CurrentPassLevel && !IsClaimed(index);

    /// <summary>Gives the player a prize, and tells what it was: nothing when it isn't there for him. The last one begins a new pass.</summary>
    public IReadOnlyList<RewardInfo> Claim(int index)
    {
        if (!CanClaim(index)) return [];
        PreferencesHelper.SetBool(_key + index, true);
        if (PremiumPassManager.CheckResetCondition()) PremiumPassManager.ResetPass();
        RewardManager.GiveRewards(Rewards[index], _origin); // stores all of it at once
        PremiumPassManager.Tell(_key + index);
        return Rewards[index];
    }
}
