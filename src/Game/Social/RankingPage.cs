using VovUzorudid.Social;

namespace Custom;

/// <summary>A ranking, with the first three players on a podium and the others in a list below.</summary>
internal sealed class RankingPage : SocialPage
{
    private const int OnPodium = 3;
    private const float PodiumHeight = 412;
    private const float RowHeight = 98;

    private RankingPage(IReadOnlyList<Rank> ranking, Leaderboard board) : base("Ranking", PodiumHeight, RowHeight, ranking.Count - OnPodium)
    {
        for (var i = OnPodium; i < ranking.Count; i++)
        {
            var (rank, missing) = (ranking[i], ranking[i - 1].Score - ranking[i].Score + 1);
            Rows.Add(new RankRow(i + 1, rank, rank.IsMe ? $"{missing:N0} more {board.NameFor(missing)} for place {i}" : rank.Motto, board.Icon));
            if (rank.IsMe) HighlightOffset = PodiumHeight + (i - OnPodium) * RowHeight;
        }
        Add(new Podium(Box.Top(Canvas.Width, PodiumHeight + 20), ranking.Take(OnPodium), board.Icon).Thing, Rows);
    }

    /// <summary>Loads the ranking after reporting the player's own score. Returns null if the server doesn't answer.</summary>
    public static async Task<SocialPage?> Load(Leaderboard board)
    {
        await LeaderBoardReporter.SyncLeaderBoard();
        return await SocialPlatformInstance.Instance.SocialThirdPartyHelper.LoadRanking(board.Id) is { } ranking ? new RankingPage(ranking, board) : null;
    }
}
