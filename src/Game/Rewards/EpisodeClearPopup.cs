namespace Custom;

/// <summary>The chest at the end of an episode.</summary>
public static class EpisodeClearPopup
{
    public static readonly PopupKind<RewardPopup.Param, object> Kind = new(nameof(EpisodeClearPopup), () => new RewardPopup(nameof(EpisodeClearPopup)));

    /// <param name="reward">The player's already. He opens the chest himself.</param>
    public static Task Open(EpisodeClearReward reward) => Kind.Show(new(reward.All, "The chest is yours!", IsLocked: true));
}
