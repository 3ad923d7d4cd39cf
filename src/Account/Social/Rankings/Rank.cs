namespace VovUzorudid.Social;

/// <summary>An entry in a leaderboard.</summary>
/// <param name="Portrait">Name of the player's picture.</param>
/// <param name="Motto">Short text about the player.</param>
public sealed record Rank(string Name, string Portrait, string Motto, long Score, bool IsMe = false);
