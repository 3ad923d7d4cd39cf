namespace Coppermere.Player;

public sealed record RankingInfo(string Id, string Name, int Score);
