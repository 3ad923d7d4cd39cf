namespace VovUzorudid.Social;

/// <summary>Somebody's place in a ranking.</summary>
/// <param name="Portrait">The name of its picture.</param>
/// <param name="Motto">What there is to say of him.</param>
/// <param name="Score">What he is ranked by.</param>
/// <param name="IsMe">It is the one who looks.</param>
public sealed record Rank(string Name, string Portrait, string Motto, long Score, bool IsMe = false);
