namespace Custom;

/// <summary>Reminds players who lose again and again of the boosters with which a level can start. Each time it is another one.</summary>
public static class BoosterAdvice
{
    public static readonly PopupKind<Notice, bool?> Kind = new("BoosterAdvicePopup", () => new NoticePopup("BoosterAdvicePopup"));

    private const int ShowAdviceLevelFrequency = 4; // losses

    private static readonly BoosterType[] AdviceBoosters = [BoosterType.BOMB, BoosterType.LINE, BoosterType.RAINBOW];

    /// <summary>After the third loss, and then after each fourth.</summary>
    /// <param name="failStreak">Losses since the game was started.</param>
    /// <param name="level">The level that was lost.</param>
    public static bool CanShowBoosterAdvicePopup(int failStreak, int level) =>
        failStreak % ShowAdviceLevelFrequency == ShowAdviceLevelFrequency - 1 && Array.Exists(AdviceBoosters, type => IsAtHand(type, level));

    /// <summary>The next one that the player could take.</summary>
    public static BoosterInfo Choose(int level)
    {
        var turn = GameLoop.Current.The<Turn>();
        var order = Enumerable.Range(turn.Next, AdviceBoosters.Length).Select(i => i % AdviceBoosters.Length).ToArray();
        var chosen = order.FirstOrDefault(i => IsAtHand(AdviceBoosters[i], level), order[0]);
        turn.Next = chosen + 1;
        return BoosterInfo.Of(AdviceBoosters[chosen]);
    }

    /// <summary>Asks whether the player wants to start with it.</summary>
    public static Notice Advise(BoosterInfo booster) =>
        new(
            Kind.Name, ItemPictures.Of(booster.InventoryItemId), "Try this!",
            $"What a difficult level!\nStart the level with a {booster.Name.ToLowerInvariant()}!", "Use it", "No, thanks");

    // Those that cost nothing for a while are taken anyway.
    private static bool IsAtHand(BoosterType type, int level) => BoosterInfo.Of(type) is { IsInfinite: false } booster && booster.IsUsable(level);

    private sealed class Turn
    {
        public int Next { get; set; }
    }
}
