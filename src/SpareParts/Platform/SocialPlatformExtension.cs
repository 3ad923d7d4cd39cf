namespace VovUzorudid.Social;

public static class SocialPlatformExtension
{
    /// <summary>Null if there is no such achievement.</summary>
    public static AchievementDescription? GetAchievementDescription(this SocialPlatformInstance platform, string id) =>
        SocialPlatformConfig.Achievements.FirstOrDefault(achievement => achievement.Id == id);

    /// <summary>Null if there is no such leaderboard.</summary>
    public static Leaderboard? GetBoardByID(this SocialPlatformInstance platform, string id) =>
        SocialPlatformConfig.Leaderboards.FirstOrDefault(board => board.Id == id);

    /// <summary>Returns 0, the index of the first leaderboard, if there is none with this ID.</summary>
    public static int GetBoardIndexByID(this SocialPlatformInstance platform, string id) =>
        Math.Max(0, SocialPlatformConfig.Leaderboards.Select(board => board.Id).ToList().IndexOf(id));

    /// <summary>Null if there is no such leaderboard.</summary>
    public static Leaderboard? GetBoardByIndex(this SocialPlatformInstance platform, int index) => SocialPlatformConfig.Leaderboards.ElementAtOrDefault(index);
}
