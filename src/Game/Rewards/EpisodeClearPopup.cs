namespace Custom;

/// <summary>Shows the chest at the end of an episode.</summary>
public static class EpisodeClearPopup
{
    public static readonly PopupKind<RewardPopup.Param, object> Kind = new(nameof(EpisodeClearPopup), () => new RewardPopup(nameof(EpisodeClearPopup)));

    /// <param name="reward">The player already owns it, and opens the chest with a click.</param>
    /// <param name="isLast">There are no more levels.</param>
    public static Task Open(EpisodeClearReward reward, bool isLast = false) =>
        Kind.Show(new(reward.All, isLast ? "The last chest is yours!" : "The chest is yours!", IsLocked: true));
}
