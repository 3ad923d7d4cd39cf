namespace VelModule.TeamRef;

/// <summary>A group of players who compete for stars. Times are in milliseconds since 1970.</summary>
public sealed record StarRushTable
{
    public string UId { get; private init; } = "";
    public int Tier { get; private init; }
    public long StartTime { get; private init; }
    public long EndTime { get; private init; }

    /// <summary>In the order in which they were first heard of.</summary>
    public IReadOnlyList<StarRushUser> Users { get; private init; } = [];

    public StarRushUser? RowOf(string? userId) => Users.FirstOrDefault(user => user.UserId == userId);

    /// <summary>What the server has sent may name only some of the players. With another end it is about another rush, and nobody else counts.</summary>
    public StarRushTable Update(StarRushProtocol.StarRushTable table)
    {
        var users = table.EndTime == EndTime ? Users.ToList() : [];
        foreach (var news in Enumerable.Range(0, table.UsersLength).Select(table.Users).OfType<StarRushProtocol.StarRushUser>())
        {
            var place = users.FindIndex(user => user.UserId == news.UserId);
            if (place >= 0) users[place] = users[place].Update(news);
            else users.Add(new(news));
        }
        return new() { UId = table.UId ?? "", Tier = table.Tier, StartTime = table.StartTime, EndTime = table.EndTime, Users = users };
    }

    /// <summary>The player has taken his prize.</summary>
    public StarRushTable WithRewarded(string? userId) =>
        this with { Users = [.. Users.Select(user => user.UserId == userId ? user with { IsRewarded = true } : user)] };
}
