namespace Custom;

/// <summary>The coins in an open chest, one for each coin of the reward until the chest is full.</summary>
internal sealed class ChestGold : Part
{
    private const float ChestWidth = 360;
    private const float ChestHeight = 320;

    // Positions of the coins in the picture of the chest, from its upper left corner, in the order in which they fill it. Every second
    // coin leans on the others.
    private static readonly (int X, int Y, int Angle)[] Places =
    [
        (128, 170, 6), (232, 170, -10), (180, 158, 4), (92, 172, -12), (268, 172, 8), (154, 165, 14), (207, 165, -11), (112, 161, -7),
        (250, 161, 10), (74, 174, 8), (287, 174, -14), (140, 153, -5), (222, 153, 6), (180, 147, 0), (94, 162, -16), (268, 162, 16),
        (160, 144, 9), (201, 144, -8), (116, 151, 12), (246, 151, -12), (180, 137, 3), (138, 143, -10), (224, 143, 10), (160, 134, 5),
        (202, 134, -4), (180, 127, 0),
    ];

    public ChestGold() : base("Gold", Box.Fill()) { }

    public void Fill(IEnumerable<RewardInfo> rewards)
    {
        var count = rewards.Where(reward => reward.ItemId == Items.Coin).Sum(reward => reward.Count);
        foreach (var (place, leans) in Places.Select((place, i) => (place, leans: i % 2 == 1)).Take(count).OrderBy(coin => coin.place.Y))
            Thing.Add(Coin(place, leans));
    }

    private Thing Coin((int X, int Y, int Angle) place, bool leans)
    {
        var scale = Thing.Box!.Size / new Vector2(ChestWidth, ChestHeight);
        var (x, y) = ((place.X - ChestWidth / 2) * scale.X, (ChestHeight / 2 - place.Y) * scale.Y);
        return new("Coin", new Box(64 * scale.X, 56 * scale.Y, x, y), new Image(leans ? "chest_coin_leaning" : "chest_coin") { TakesTouches = false })
        {
            Angle = place.Angle,
        };
    }
}
