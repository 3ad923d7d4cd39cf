namespace VovUzorudid.Social;

/// <summary>Finds what players reach, and by what they are ranked.</summary>
public static class SocialPlatformExtension
{
    /// <summary>Null for none.</summary>
    public static AchievementDescription? GetAchievementDescription(this SocialPlatformInstance platform, string id) =>
        SocialPlatformConfig.Achievements.FirstOrDefault(achievement => achievement.Id == id);

    /// <summary>Null for none.</summary>
    public static Leaderboard? GetBoardByID(this SocialPlatformInstance platform, string id) =>
        SocialPlatformConfig.Leaderboards.FirstOrDefault(board => board.Id == id);

    /// <summary>0 also for none.</summary>
    public static int GetBoardIndexByID(this SocialPlatformInstance platform, string id) =>
        Math.Max(0, SocialPlatformConfig.Leaderboards.Select(board => board.Id).ToList().IndexOf(id));

    /// <summary>Null for none.</summary>
    public static Leaderboard? GetBoardByIndex(this SocialPlatformInstance platform, int index) => SocialPlatformConfig.Leaderboards.ElementAtOrDefault(index);
}
