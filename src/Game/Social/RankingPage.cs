using VovUzorudid.Social;

namespace Custom;

/// <summary>A ranking: the first three on a podium, all others below, and the player where he belongs.</summary>
internal sealed class RankingPage : SocialPage
{
    private const int OnPodium = 3;
    private const float PodiumHeight = 412;
    private const float RowHeight = 98;

    private RankingPage(IReadOnlyList<Rank> ranking, string sign, string unit) : base("Ranking", PodiumHeight, RowHeight, ranking.Count - OnPodium)
    {
        for (var i = OnPodium; i < ranking.Count; i++)
        {
            var rank = ranking[i];
            Rows.Add(new RankRow(i + 1, rank, rank.IsMe ? $"{ranking[i - 1].Score - rank.Score + 1:N0} more {unit} for place {i}" : rank.Motto, sign));
            if (rank.IsMe) Interest = PodiumHeight + (i - OnPodium) * RowHeight;
        }
        Add(new Podium(Box.Top(Canvas.Width, PodiumHeight + 20), ranking.Take(OnPodium), sign).Thing, Rows);
    }

    /// <summary>Tells first how far the player is. Null when nobody answers.</summary>
    /// <param name="leaderboard">Which of them.</param>
    /// <param name="sign">The picture of what is counted.</param>
    /// <param name="unit">Its name, for several.</param>
    public static async Task<SocialPage?> Load(string leaderboard, string sign, string unit)
    {
        await LeaderBoardReporter.SyncLeaderBoard();
        return await SocialPlatformInstance.Instance.SocialThirdPartyHelper.LoadRanking(leaderboard) is { } ranking ? new RankingPage(ranking, sign, unit) : null;
    }
}
