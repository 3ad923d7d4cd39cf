namespace VovUzorudid.Social;

/// <summary>A service for leaderboards and achievements. Calls return false or null if they fail.</summary>
public interface ISocialThirdPartyHelper
{
    bool IsSignedIn { get; }

    /// <summary>May ask the player to sign in.</summary>
    Task<bool> SignIn();

    void UnAuthenticate();

    /// <summary>Reports a score. The service keeps only the player's best score.</summary>
    Task<bool> ReportScore(string leaderboard, long score);

    /// <param name="achievement">The service's ID of the achievement.</param>
    /// <param name="percent">100 if the achievement is complete.</param>
    Task<bool> ReportProgress(string achievement, float percent);

    /// <summary>Discards all scores and achievements that were reported. Called when another saved game has replaced the player's.</summary>
    void Reset() { }

    /// <summary>Returns the entries from best to worst.</summary>
    Task<IReadOnlyList<Rank>?> LoadRanking(string leaderboard);

    /// <summary>Returns the IDs of the achievements that the player has reached.</summary>
    Task<IReadOnlySet<string>?> LoadAchievements();
}
