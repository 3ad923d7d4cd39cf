/*
 * Ranks players by the stars they win in a daily round. AddStars registers a player with the first
 * stars of a round, picks a table by level and adds to the player's row under star_rush_tables.
 * The base class keeps the registration under event_parts; its GetReward and SendLatePrize turn
 * the position in the table into a prize through FindPrize. WriteState and WriteTable put rank and
 * table into the server's responses. SendLatePrize has to run before AddStars in a new round,
 * because registering replaces the record of the old one.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace VelModule.TeamRef.Servers;

/// <summary>Daily event in which up to 30 players of similar level compete for stars.</summary>
internal sealed class StarRush() : TeamEvent("star_rush", new(TimeSpan.FromDays(1), TimeSpan.FromHours(22), TimeSpan.FromHours(20)), TeamPrizes.StarRush)
{
    private const int TableSize = 30;
    private const int LevelsInTier = 50;

    public static StarRush Instance { get; } = new();

    public override void AddStars(TeamCall call, User me, int stars, int level)
    {
        var number = Period.NumberAt(call.Time);
        if (call.Now >= Period.EndOf(number)) return;
        if (GetParticipation(call, me.UId) is not { } participation || participation.Number != number)
        {
            // Stops only newcomers; a player who is already registered for this round can add
            // stars until EndOf.
            if (call.Now >= Period.JoinEndOf(number)) return;
            Register(call, number, FindTable(call, number, level / LevelsInTier));
            // Register stores the record under call.UserId, so this read finds it only if me is
            // the calling player.
            participation = GetParticipation(call, me.UId)!;
        }
        var row = call.Read("star_rush_tables", $"{number}", participation.GroupId, "users", me.UId);
        var team = me.TeamId.Length > 0 ? call.TeamOf(me.TeamId) : new();
        // A new row isn't stored yet when the users are counted, so join_index starts at 0: the
        // fifth player gets 4. Later calls keep that index, but refresh name and team.
        call.Write(
            new JsonObject
            {
                ["join_index"] = row.Exists
                    ? row.Child("join_index").ToInt32()
                    : call.Read("star_rush_tables", $"{number}", participation.GroupId, "users").Children.Count(),
                ["name"] = me.Name,
                ["star_count"] = row.Child("star_count").ToInt32() + stars,
                ["team_id"] = team.UId,
                ["team_name"] = team.Name,
                ["team_badge"] = team.BadgeIndex,
                ["utime"] = call.Now,
            },
            "star_rush_tables", $"{number}", participation.GroupId, "users", me.UId);
    }

    public byte[] WriteState(TeamCall call)
    {
        var number = Period.NumberAt(call.Time);
        // FindIndex gives -1 for a missing row, so adding 1 makes it 0, which is sent as -1 below.
        // The top row gets rank 1.
        var rank = GetParticipation(call, call.UserId) is { } participation ? Rows(call, participation).FindIndex(row => row.Key == call.UserId) + 1 : 0;
        return Message.Build(builder => StarRushProtocol.StarRushState.CreateStarRushState(
            builder, Period.StartOf(number), Period.EndOf(number), Period.JoinEndOf(number), rank > 0 ? rank : -1, call.Now >= Period.EndOf(number)));
    }

    /// <summary>Returns the player's ranking table, or null if there is none. The other players are included only on request.</summary>
    public byte[]? WriteTable(TeamCall call) => GetParticipation(call, call.UserId) is not { } participation ? null : Message.Build(builder =>
    {
        // The rows stay in ranking order, but the player's row alone doesn't show its position;
        // WriteState sends the rank separately.
        var includedRows = Rows(call, participation).Where(row => call.IncludesOtherPlayers || row.Key == call.UserId);
        var users = includedRows.Select(row => StarRushProtocol.StarRushUser.CreateStarRushUser(
            builder,
            row.Child("join_index").ToInt32(),
            builder.CreateString(row.Child("name").ToStr()),
            builder.CreateString(row.Key),
            row.Child("star_count").ToInt32(),
            builder.CreateString(row.Child("team_id").ToStr()),
            builder.CreateString(row.Child("team_name").ToStr()),
            row.Child("team_badge").ToInt32(),
            row.Child("utime").ToInt64(),
            row.Child("rewarded").ToBoolean())).ToArray();
        // The group id is tier and table index, so "2-0" gives tier 2.
        return StarRushProtocol.StarRushTable.CreateStarRushTable(
            builder,
            builder.CreateString($"{participation.Number}-{participation.GroupId}"),
            Period.StartOf(participation.Number),
            Period.EndOf(participation.Number),
            int.Parse(participation.GroupId.Split('-')[0], CultureInfo.InvariantCulture),
            StarRushProtocol.StarRushTable.CreateUsersVector(builder, users));
    });

    protected override int FindPrize(TeamCall call, Participation participation)
    {
        // The -1 for a missing row passes the comparison below and equals NoPrize.
        var rankIndex = Rows(call, participation).FindIndex(row => row.Key == call.UserId);
        return rankIndex < TeamPrizes.StarRush.Count ? rankIndex : NoPrize;
    }

    protected override void MarkRewarded(TeamCall call, Participation participation) =>
        call.Write(true, "star_rush_tables", $"{participation.Number}", participation.GroupId, "users", call.UserId, "rewarded");

    /// <summary>Returns the prize again without an error, because clients of this event read it only after a success.</summary>
    protected override int GetPrizeAgain(int prize) => prize;

    /// <summary>
    /// Sorted from first place down. With equal stars, the earlier utime wins: of two players with
    /// 12 stars, the one who reached them first is ahead.
    /// </summary>
    private static List<DataSnapshot> Rows(TeamCall call, Participation participation) =>
        [
            .. call.Read("star_rush_tables", $"{participation.Number}", participation.GroupId, "users").Children
                .OrderByDescending(row => row.Child("star_count").ToInt32()).ThenBy(row => row.Child("utime").ToInt64()),
        ];

    /// <summary>
    /// Returns the first table of the tier with a free place. Level 120 is tier 120 / 50 = 2, so it
    /// tries "2-0", then "2-1". The loop ends at the latest at an unused index, where the count is
    /// 0.
    /// </summary>
    private static string FindTable(TeamCall call, int number, int tier)
    {
        for (var i = 0; ; i++)
            if (call.Read("star_rush_tables", $"{number}", $"{tier}-{i}", "users").Children.Count() < TableSize) return $"{tier}-{i}";
    }
}
