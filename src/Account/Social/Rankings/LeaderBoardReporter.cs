using Tarnwick;

namespace VovUzorudid.Social;

public static class LeaderBoardReporter
{
    public static async Task SyncLeaderBoard()
    {
        await SocialInfoReporter.SyncLeaderBoard();
        await ReportBestStage();
        await ReportTotalStarCount();
    }

    public static Task<bool> ReportBestStage() => SocialInfoReporter.ReportScore(PlayerInfo.HighestClearedLevelIndex, SocialPlatformConfig.BestStage);

    public static Task<bool> ReportTotalStarCount() => SocialInfoReporter.ReportScore(StarCount.CalculateTotal(), SocialPlatformConfig.StarCollector);
}
