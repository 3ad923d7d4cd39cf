namespace VovUzorudid.Social;

/// <summary>An achievement for collecting stars.</summary>
/// <param name="Stars">Required number of stars, over all levels.</param>
public sealed record AchievementDescription(int Stars, string Title)
{
    public string Id => $"{SocialPlatformConfig.Prefix}achievement.{Stars}stars";
}

/// <param name="Icon">Name of the picture for a point, such as a star.</param>
/// <param name="Singular">Word for a single point, such as "star".</param>
/// <param name="Plural">Word for several points, such as "stars".</param>
public sealed record Leaderboard(string Id, string Title, string Icon, string Singular, string Plural)
{
    public string NameFor(long score) => score == 1 ? Singular : Plural;
}

public static class SocialPlatformConfig
{
    public const string BestStage = Prefix + "leaderboard.beststage";

    public const string StarCollector = Prefix + "leaderboard.starcollector";

    internal const string Prefix = "coppermere.match3.";

    public static IReadOnlyList<Leaderboard> Leaderboards { get; } =
    [
        new(StarCollector, "Stars", "star_full", "star", "stars"),
        new(BestStage, "Levels", "btn_stage_orange", "level", "levels"),
    ];

    /// <summary>Achievements for collecting stars, from fewest to most.</summary>
    public static IReadOnlyList<AchievementDescription> Achievements { get; } =
    [
        new(20, "Little Gardener"),
        new(50, "Green Thumb"),
        new(100, "Berry Picker"),
        new(150, "Lemon Squeezer"),
        new(200, "Pear Polisher"),
        new(250, "Jam Maker"),
        new(300, "Tart Baker"),
        new(400, "Honey Keeper"),
        new(500, "Friend of Bees"),
        new(600, "Master of Pies"),
        new(700, "Cake Architect"),
        new(800, "Golden Spoon"),
        new(900, "Hero of the Orchard"),
        new(1000, "Sugar Wizard"),
        new(1100, "Captain of Cakes"),
        new(1200, "Keeper of the Keys"),
        new(1300, "Crown of Cream"),
        new(1400, "Cloud Gardener"),
        new(1500, "Rainbow Maker"),
        new(1600, "Star of Coppermere"),
        new(1700, "Legend of Coppermere"),
    ];
}
