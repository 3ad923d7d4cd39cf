namespace Custom;

/// <summary>Opens the bonus chest of the holiday bundles. The player already owns its contents.</summary>
public static class ChristmasBundleBonusPopup
{
    public static readonly PopupKind<RewardPopup.Param, object> Kind = new(
        nameof(ChristmasBundleBonusPopup), () => new RewardPopup(nameof(ChristmasBundleBonusPopup)));

    public static Task Open(IReadOnlyList<RewardInfo> bonus) => Kind.Show(Of(bonus));

    public static RewardPopup.Param Of(IReadOnlyList<RewardInfo> bonus) => new(bonus, "A holiday bonus!", IsLocked: true);
}
