using Tarnwick;

namespace VovUzorudid.Social;

/// <summary>Tells which achievements the player's stars have brought him.</summary>
public static class AchievementReporter
{
    public static async Task SyncAchievement()
    {
        await SocialInfoReporter.SyncAchievements();
        var total = StarCount.CalculateTotal();
        foreach (var achievement in SocialPlatformConfig.Achievements.TakeWhile(achievement => achievement.Stars <= total))
            await SocialInfoReporter.ReportProgress(100, achievement.Id);
    }
}
