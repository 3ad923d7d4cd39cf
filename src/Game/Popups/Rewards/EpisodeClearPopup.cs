namespace Custom;

/// <summary>The chest at the end of an episode.</summary>
public sealed class EpisodeClearPopup : RewardPopup
{
    public static new readonly PopupKind<object?, object> Kind = new(nameof(EpisodeClearPopup), () => new EpisodeClearPopup());

    private EpisodeClearPopup() { }

    protected override Param Read(object? param)
    {
        var reward = EpisodeClearManager.GetNextEpisodeClearReward();
        EpisodeClearManager.GiveNextEpisodeClearReward(reward);
        return new(reward.All, "The chest is yours!", IsLocked: true);
    }
}
