namespace VovUzorudid.Social;

/// <summary>A service in which players compare themselves. What it can't do now it answers with false or null.</summary>
public interface ISocialThirdPartyHelper
{
    bool IsSignedIn { get; }

    /// <summary>May ask the player who he is.</summary>
    Task<bool> SignIn();

    void UnAuthenticate();

    /// <summary>It keeps the best that it was told.</summary>
    Task<bool> ReportScore(string leaderboard, long score);

    /// <param name="achievement">The key by which the service knows it.</param>
    /// <param name="percent">100 when it is reached.</param>
    Task<bool> ReportProgress(string achievement, float percent);

    /// <summary>The player goes on with another game: what he had told before is no longer true.</summary>
    void Forget() { }

    /// <summary>The best come first.</summary>
    Task<IReadOnlyList<Rank>?> LoadRanking(string leaderboard);

    /// <summary>The keys of those that the player has reached.</summary>
    Task<IReadOnlySet<string>?> LoadAchievements();
}
