namespace Custom;

/// <summary>Recommends boosters to players who lose repeatedly, a different one each time.</summary>
public static class BoosterAdvice
{
    public static readonly PopupKind<Notice, bool?> Kind = new("BoosterAdvicePopup", () => new NoticePopup("BoosterAdvicePopup"));

    private const int ShowAdviceLevelFrequency = 4; // number of losses from one recommendation to the next

    private static readonly BoosterType[] AdviceBoosters = [BoosterType.BOMB, BoosterType.LINE, BoosterType.RAINBOW];

    /// <summary>Whether to show the advice: after the third loss, and then after every fourth, if there is a booster to recommend.</summary>
    /// <param name="failStreak">Number of losses since the game started, without those after which the player refused a bundle. Wins don't reset it.</param>
    public static bool CanShowBoosterAdvicePopup(int failStreak, int level) =>
        failStreak % ShowAdviceLevelFrequency == ShowAdviceLevelFrequency - 1 && Array.Exists(AdviceBoosters, type => CanRecommend(type, level));

    /// <summary>Returns the next recommended booster that the player can use.</summary>
    public static BoosterInfo Choose(int level)
    {
        var turn = GameLoop.Current.GetSingleton<Turn>();
        var order = Enumerable.Range(turn.Next, AdviceBoosters.Length).Select(i => i % AdviceBoosters.Length).ToArray();
        var index = order.FirstOrDefault(i => CanRecommend(AdviceBoosters[i], level), order[0]);
        turn.Next = index + 1;
        return BoosterInfo.Of(AdviceBoosters[index]);
    }

    /// <summary>Creates the popup that suggests starting with the booster.</summary>
    public static Notice Advise(BoosterInfo booster) =>
        new(
            Kind.Name, ItemPictures.Of(booster.InventoryItemId), "Try this!",
            $"What a difficult level!\nStart the level with a {booster.Name.ToLowerInvariant()}!", "Use it", "No, thanks");

    // Boosters that are free for a time aren't recommended, because the level starts with them anyway.
    private static bool CanRecommend(BoosterType type, int level) => BoosterInfo.Of(type) is { IsInfinite: false } booster && booster.IsUsable(level);

    private sealed class Turn
    {
        public int Next { get; set; }
    }
}
