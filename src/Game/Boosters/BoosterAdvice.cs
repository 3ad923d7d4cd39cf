namespace Custom;

/// <summary>Reminds players who lose again and again of the boosters with which a level can start. Each time it is another one.</summary>
public static class BoosterAdvice
{
    public static readonly PopupKind<Notice, bool?> Kind = new("BoosterAdvicePopup", () => new NoticePopup("BoosterAdvicePopup"));

    private const int ShowAdviceLevelFrequency = 4; // losses in a row

    private static readonly BoosterType[] AdviceBoosters = [BoosterType.BOMB, BoosterType.LINE, BoosterType.RAINBOW];

    /// <param name="failStreak">Losses in a row.</param>
    public static bool CanShowBoosterAdvicePopup(int failStreak) =>
        failStreak % ShowAdviceLevelFrequency == ShowAdviceLevelFrequency - 1 && AdviceBoosters.Any(type => BoosterInfo.Of(type).Count > 0);

    /// <summary>The next one that the player owns.</summary>
    public static BoosterInfo Choose()
    {
        var turn = GameLoop.Current.The<Turn>();
        var order = Enumerable.Range(turn.Next, AdviceBoosters.Length).Select(i => i % AdviceBoosters.Length).ToArray();
        var chosen = order.FirstOrDefault(i => BoosterInfo.Of(AdviceBoosters[i]).Count > 0, order[0]);
        turn.Next = chosen + 1;
        return BoosterInfo.Of(AdviceBoosters[chosen]);
    }

    /// <summary>Names one, and asks whether the player wants to start with it.</summary>
    public static Notice Advise()
    {
        var booster = Choose();
        return new(Kind.Name, ItemPictures.Of(booster.InventoryItemId), "Try this!", $"What a difficult level!\nStart the level with a {booster.Name.ToLowerInvariant()}!", "Use it", "No, thanks");
    }

    private sealed class Turn
    {
        public int Next { get; set; }
    }
}
