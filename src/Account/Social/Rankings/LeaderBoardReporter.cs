using Tarnwick;

namespace VovUzorudid.Social;

/// <summary>Tells how far the player is in each ranking.</summary>
public static class LeaderBoardReporter
{
    public static async Task SyncLeaderBoard()
    {
        await SocialInfoReporter.SyncLeaderBoard();
        await SocialInfoReporter.ReportScore(PlayerInfo.HighestClearedLevelIndex, SocialPlatformConfig.BestStage);
        await SocialInfoReporter.ReportScore(StarCount.CalculateTotal(), SocialPlatformConfig.StarCollector);
    }
}
