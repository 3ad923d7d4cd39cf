using Tarnwick;

namespace VovUzorudid.Social;

/// <summary>Tells which achievements the player's stars have brought him.</summary>
public static class AchievementReporter
{
    private const string ToldKey = "STARCOUNT"; // and the number of stars

    /// <param name="isForce">Also those that the service knows already: it may have forgotten them.</param>
    public static async Task SyncAchievement(bool isForce)
    {
        await SocialInfoReporter.SyncAchievements();
        var total = StarCount.CalculateTotal();
        foreach (var achievement in SocialPlatformConfig.Achievements.TakeWhile(achievement => achievement.Stars <= total))
        {
            var key = $"{ToldKey}{achievement.Stars}";
            if (!isForce && PreferencesHelper.GetBool(key)) continue;
            if (await SocialInfoReporter.ReportProgress(100, achievement.Id)) PreferencesHelper.SetBool(key, true);
        }
    }

    /// <summary>They were reached in another game.</summary>
    internal static void Forget()
    {
        foreach (var achievement in SocialPlatformConfig.Achievements) Preferences.Current.DeleteKey($"{ToldKey}{achievement.Stars}");
    }
}
