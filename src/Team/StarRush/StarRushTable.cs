namespace VelModule.TeamRef;

/// <summary>Ranking table of a group of players who compete for stars. Times are Unix times in milliseconds.</summary>
public sealed record StarRushTable
{
    public string UId { get; private init; } = "";
    public int Tier { get; private init; }
    public long StartTime { get; private init; }
    public long EndTime { get; private init; }

    /// <summary>Players in this table, in the order in which the server has sent them.</summary>
    public IReadOnlyList<StarRushUser> Users { get; private init; } = [];

    public StarRushUser? RowOf(string? userId) => Users.FirstOrDefault(user => user.UserId == userId);

    /// <summary>Adds the data of a message, which may contain only some players. A different end time means a new round, which replaces all players.</summary>
    public StarRushTable Update(StarRushProtocol.StarRushTable table)
    {
        var users = table.EndTime == EndTime ? Users.ToList() : [];
        foreach (var update in Enumerable.Range(0, table.UsersLength).Select(table.Users).OfType<StarRushProtocol.StarRushUser>())
        {
            var index = users.FindIndex(user => user.UserId == update.UserId);
            if (index >= 0) users[index] = users[index].Update(update);
            else users.Add(new(update));
        }
        return new() { UId = table.UId ?? "", Tier = table.Tier, StartTime = table.StartTime, EndTime = table.EndTime, Users = users };
    }

    /// <summary>Returns a copy in which the player has collected the prize.</summary>
    public StarRushTable WithRewarded(string? userId) =>
        this with { Users = [.. Users.Select(user => user.UserId == userId ? user with { IsRewarded = true } : user)] };
}
