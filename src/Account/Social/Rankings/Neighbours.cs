namespace VovUzorudid.Social;

/// <summary>The animals of the orchard, who have played for a while. Whoever begins finds somebody to overtake.</summary>
internal static class Neighbours
{
    public static IReadOnlyList<Neighbour> All { get; } =
    [
        new("Finn", "portrait_1", "Has read everything", 318, 905),
        new("Lily", "portrait_9", "The loudest singer of all", 264, 742),
        new("Barnaby", "portrait_3", "Guards the honey", 207, 561),
        new("Clover", "portrait_2", "First in every race", 152, 404),
        new("Pip", "portrait_5", "Small and never afraid", 104, 283),
        new("Professor Hoot", "portrait_4", "Awake when others sleep", 71, 189),
        new("Mirabelle", "portrait_10", "Paints and naps", 46, 117),
        new("Captain Quack", "portrait_8", "Captain of the pond", 29, 71),
        new("Bramble", "portrait_6", "Digs the beds", 17, 40),
        new("Dapple", "portrait_7", "Shy and kind", 9, 19),
        new("Woolly", "portrait_11", "Made of clouds", 4, 7),
    ];

    /// <param name="Name">Of the player.</param>
    /// <param name="Portrait">The name of its picture.</param>
    /// <param name="Motto">What there is to say of him.</param>
    /// <param name="Level">The highest that he has won.</param>
    /// <param name="Stars">Of all levels together.</param>
    internal sealed record Neighbour(string Name, string Portrait, string Motto, int Level, int Stars);
}
