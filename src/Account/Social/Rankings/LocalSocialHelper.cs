namespace VovUzorudid.Social;

/// <summary>Stands in for a service in which many players meet.</summary>
public sealed class LocalSocialHelper : ISocialThirdPartyHelper
{
    private readonly Dictionary<string, long> _scores = [];
    private readonly HashSet<string> _achievements = [];

    public bool IsSignedIn { get; private set; }

    public Task<bool> SignIn() => Task.FromResult(IsSignedIn = true);

    public Task<bool> ReportScore(string leaderboard, long score)
    {
        _scores[leaderboard] = Math.Max(score, _scores.GetValueOrDefault(leaderboard));
        return Task.FromResult(true);
    }

    public Task<bool> ReportProgress(string achievement, float percent)
    {
        if (percent >= 100) _achievements.Add(achievement);
        return Task.FromResult(true);
    }

    public Task<IReadOnlyList<Rank>?> LoadRanking(string leaderboard)
    {
        var others = Neighbours.All.Select(other => new Rank(other.Name, other.Portrait, other.Motto, leaderboard == SocialPlatformConfig.BestStage ? other.Level : other.Stars));
        Rank[] ranking = [.. others.Append(new("You", "portrait_12", "", _scores.GetValueOrDefault(leaderboard), IsMe: true)).OrderByDescending(rank => rank.Score)];
        return Task.FromResult<IReadOnlyList<Rank>?>(ranking);
    }

    public Task<IReadOnlySet<string>?> LoadAchievements() => Task.FromResult<IReadOnlySet<string>?>(_achievements);
}
