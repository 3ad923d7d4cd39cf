using System.Globalization;

namespace VovUzorudid.Social;

/// <summary>Google Play Games on an Android phone. Achievements and rankings are identified by Google's keys.</summary>
public interface IPlayGames : ISocialThirdPartyHelper
{
    /// <summary>Call this once, before anything else.</summary>
    void Activate(bool enableSavedGames);

    void SetDebugLogEnabled(bool isEnable);

    /// <returns>A status above 0 is an error. The statistics are null if Google knows nothing about the player.</returns>
    Task<(int Status, PlayerStats? Stats)> LoadPlayerStats();
}

/// <summary>Google's statistics of how the player plays this game and pays for it.</summary>
/// <param name="AverageSessionLength">In minutes.</param>
/// <param name="ChurnProbability">Probability that the player gives up the game, from 0 to 1.</param>
/// <param name="SessionPercentile">Share of players who play less often, from 0 to 1.</param>
/// <param name="SpendPercentile">Share of players who have paid less, from 0 to 1.</param>
public sealed record PlayerStats(
    float AverageSessionLength, float ChurnProbability, int DaysSinceLastPlayed,
    int NumberOfPurchases, int NumberOfSessions, float SessionPercentile, float SpendPercentile)
{
    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"{AverageSessionLength}|{ChurnProbability}|{DaysSinceLastPlayed}|{NumberOfPurchases}|{NumberOfSessions}|{SessionPercentile}|{SpendPercentile}");
}
