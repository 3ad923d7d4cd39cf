using System.Globalization;

namespace VovUzorudid.Social;

/// <summary>Google Play Games, as its library serves a phone. Achievements and rankings go by the keys that they have there.</summary>
public interface IPlayGames : ISocialThirdPartyHelper
{
    /// <summary>Once, before all else.</summary>
    void Activate(bool enableSavedGames);

    /// <summary>The library writes down what it does.</summary>
    void SetDebugLogEnabled(bool isEnable);

    /// <returns>A status above 0 is a fault. Null: nothing is known of the player.</returns>
    Task<(int Status, PlayerStats? Stats)> LoadPlayerStats();
}

/// <summary>How somebody plays and pays, in all his games, as Google reckons.</summary>
/// <param name="AverageSessionLength">In minutes.</param>
/// <param name="ChurnProbability">That he will leave the game, from 0 to 1.</param>
/// <param name="SessionPercentile">How many play less often than he does, from 0 to 1.</param>
/// <param name="SpendPercentile">How many have paid less.</param>
public sealed record PlayerStats(
    float AverageSessionLength, float ChurnProbability, int DaysSinceLastPlayed,
    int NumberOfPurchases, int NumberOfSessions, float SessionPercentile, float SpendPercentile)
{
    public override string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"{AverageSessionLength}|{ChurnProbability}|{DaysSinceLastPlayed}|{NumberOfPurchases}|{NumberOfSessions}|{SessionPercentile}|{SpendPercentile}");
}
