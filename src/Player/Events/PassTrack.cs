namespace Coppermere.Player;

/// <summary>One of the two rows of prizes in the premium pass.</summary>
public sealed class PassTrack
{
    private readonly string _key;
    private readonly string _origin;

    /// <param name="key">Prefix of the keys that store which prizes were taken.</param>
    /// <param name="origin">Source of the prizes, for the log.</param>
    internal PassTrack(string key, string origin, IEnumerable<IReadOnlyList<RewardInfo>> rewards) => (_key, _origin, Rewards) = (key, origin, [.. rewards]);

    public IReadOnlyList<IReadOnlyList<RewardInfo>> Rewards { get; }

    /// <summary>The player can take prizes from this row.</summary>
    public bool IsOpen => this != PremiumPassManager.Premium || PremiumPassManager.IsPremium;

    /// <summary>Indices of the prizes that were taken, from 0.</summary>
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

    /// <summary>Gives the player a prize, and returns it. Empty if it isn't available. Taking the last remaining prize starts a new pass.</summary>
    public IReadOnlyList<RewardInfo> Claim(int index)
    {
        if (!CanClaim(index)) return [];
        PreferencesHelper.SetBool(_key + index, true);
        if (PremiumPassManager.CheckResetCondition()) PremiumPassManager.ResetPass();
        RewardManager.GiveRewards(Rewards[index], _origin); // GiveRewards also stores that the prize was taken
        PremiumPassManager.NotifyChange(_key + index);
        return Rewards[index];
    }
}
