namespace VovUzorudid.Social;

/// <summary>Invented players on the leaderboards, so that beginners have somebody to overtake.</summary>
internal static class InventedPlayers
{
    private static readonly (string Name, string Portrait, string Motto, int Level, int Stars)[] All =
    [
        ("Finn", "portrait_1", "Has read everything", 318, 905),
        ("Lily", "portrait_9", "The loudest singer of all", 264, 742),
        ("Barnaby", "portrait_3", "Guards the honey", 207, 561),
        ("Clover", "portrait_2", "First in every race", 152, 404),
        ("Pip", "portrait_5", "Small and never afraid", 104, 283),
        ("Professor Hoot", "portrait_4", "Awake when others sleep", 71, 189),
        ("Mirabelle", "portrait_10", "Paints and naps", 46, 117),
        ("Captain Quack", "portrait_8", "Sails the pond", 29, 71),
        ("Bramble", "portrait_6", "Digs the flower beds", 17, 40),
        ("Dapple", "portrait_7", "Shy and kind", 9, 19),
        ("Woolly", "portrait_11", "Made of clouds", 4, 7),
    ];

    public static IEnumerable<Rank> In(string leaderboard) =>
        All.Select(player =>
        {
            var score = leaderboard == SocialPlatformConfig.BestStage ? player.Level : player.Stars;
            return new Rank(player.Name, player.Portrait, player.Motto, score);
        });
}
