namespace Coppermere.Player;

/// <summary>Somebody in a ranking.</summary>
public sealed record RankingInfo(string Id, string Name, int Score);
