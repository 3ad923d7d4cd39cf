using VovUzorudid.Social;

namespace Tarnwick;

/// <summary>Reports scores and achievements. Reports that fail are stored and sent again later.</summary>
public static class SocialInfoReporter
{
    private const string ScoreKey = "sync_lb_";
    private const string ProgressKey = "sync_ac_";

    private static ISocialThirdPartyHelper Service => SocialPlatformInstance.Instance.SocialThirdPartyHelper;

    public static Task<bool> ReportScore(long score, string key) => Report(ScoreKey + key, score, () => Service.ReportScore(key, score));

    /// <param name="progress">In percent.</param>
    public static Task<bool> ReportProgress(float progress, string id) => Report(ProgressKey + id, progress, () => Service.ReportProgress(id, progress));

    public static async Task SyncLeaderBoard()
    {
        foreach (var id in SocialPlatformConfig.Leaderboards.Select(board => board.Id))
            if (Preferences.Current.HasKey(ScoreKey + id)) await ReportScore((long)Preferences.Current.GetFloat(ScoreKey + id), id);
    }

    public static async Task SyncAchievements()
    {
        foreach (var id in SocialPlatformConfig.Achievements.Select(achievement => achievement.Id))
            if (Preferences.Current.HasKey(ProgressKey + id)) await ReportProgress(Preferences.Current.GetFloat(ProgressKey + id), id);
    }

    /// <summary>Deletes all stored reports. Called when another saved game has replaced the player's.</summary>
    internal static void DeleteReports()
    {
        foreach (var key in Preferences.Current.Keys)
            if (key.StartsWith(ScoreKey, StringComparison.Ordinal) || key.StartsWith(ProgressKey, StringComparison.Ordinal)) Preferences.Current.DeleteKey(key);
    }

    private static async Task<bool> Report(string pendingKey, float value, Func<Task<bool>> send)
    {
        var isSent = Service.IsSignedIn && await send();
        if (isSent) Preferences.Current.DeleteKey(pendingKey);
        else Preferences.Current.SetFloat(pendingKey, value);
        Preferences.Current.Save();
        return isSent;
    }
}
