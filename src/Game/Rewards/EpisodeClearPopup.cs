namespace Custom;

/// <summary>The chest at the end of an episode.</summary>
public static class EpisodeClearPopup
{
    public static readonly PopupKind<RewardPopup.Param, object> Kind = new(nameof(EpisodeClearPopup), () => new RewardPopup(nameof(EpisodeClearPopup)));

    /// <param name="reward">The player's already. He opens the chest himself.</param>
    /// <param name="isLast">No level lies behind it.</param>
    public static Task Open(EpisodeClearReward reward, bool isLast = false) =>
        Kind.Show(new(reward.All, isLast ? "The last chest is yours!" : "The chest is yours!", IsLocked: true));
}
