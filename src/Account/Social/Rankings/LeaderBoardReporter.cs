using Tarnwick;

namespace VovUzorudid.Social;

/// <summary>Tells how far the player is in each ranking.</summary>
public static class LeaderBoardReporter
{
    public static async Task SyncLeaderBoard()
    {
        await SocialInfoReporter.SyncLeaderBoard();
        await ReportBestStage();
        await ReportTotalStarCount();
    }

    /// <returns>Whether the service knows it now.</returns>
    public static Task<bool> ReportBestStage() => SocialInfoReporter.ReportScore(PlayerInfo.HighestClearedLevelIndex, SocialPlatformConfig.BestStage);

    /// <returns>Whether the service knows it now.</returns>
    public static Task<bool> ReportTotalStarCount() => SocialInfoReporter.ReportScore(StarCount.CalculateTotal(), SocialPlatformConfig.StarCollector);
}
