using Tarnwick;

namespace VovUzorudid.Social;

/// <summary>Reports the achievements that the player has reached by collecting stars.</summary>
public static class AchievementReporter
{
    private const string ReportedKey = "STARCOUNT"; // key prefix for reported achievements; their number of stars follows

    /// <param name="isForce">Also reports achievements that were reported before, because the service may have lost them.</param>
    public static async Task SyncAchievement(bool isForce)
    {
        await SocialInfoReporter.SyncAchievements();
        var total = StarCount.CalculateTotal();
        foreach (var achievement in SocialPlatformConfig.Achievements.TakeWhile(achievement => achievement.Stars <= total))
        {
            var key = $"{ReportedKey}{achievement.Stars}";
            if (!isForce && PreferencesHelper.GetBool(key)) continue;
            if (await SocialInfoReporter.ReportProgress(100, achievement.Id)) PreferencesHelper.SetBool(key, true);
        }
    }

    /// <summary>Forgets which achievements were reported. Called when another saved game has replaced the player's.</summary>
    internal static void Reset()
    {
        foreach (var achievement in SocialPlatformConfig.Achievements) Preferences.Current.DeleteKey($"{ReportedKey}{achievement.Stars}");
    }
}
