/*
 * Ranks teams by the stars of their members in a season. The first stars of a member make the team
 * join a table through AddStars and Join; from then on, each gain is written twice, to the member
 * under team_rush_team_infos and to the team's row under team_rush_tables. FindPrize reads the
 * first to find the table and the second to find the team's rank. Exile keeps a list by player,
 * which AddStars and WriteState check through IsExiled.
 */
using System.Text.Json.Nodes;

namespace VelModule.TeamRef.Servers;

/// <summary>Two-week event in which up to ten teams compete for stars. Players who leave their team are excluded until the next season.</summary>
internal sealed class TeamRush() : TeamEvent("team_rush", new(TimeSpan.FromDays(14), TimeSpan.FromDays(13), TimeSpan.FromDays(10)), TeamPrizes.TeamRush)
{
    private const int TableSize = 10;
    private const int LevelsInTier = 50;
    private const int MembersInTier = 10;

    public static TeamRush Instance { get; } = new();

    /// <summary>Excludes a player who leaves the team. The stars stay with the team. Has no effect after the end of the season.</summary>
    public void Exile(TeamCall call, Team team, string userId)
    {
        var number = Period.NumberAt(call.Time);
        // A player who has earned no stars for this team has no member entry, so isn't excluded
        // and can still collect stars with another team.
        if (call.Now >= Period.EndOf(number) || !call.Read("team_rush_team_infos", $"{number}", team.UId, "members", userId).Exists) return;
        call.Write(true, "team_rush_team_infos", $"{number}", team.UId, "members", userId, "is_exiled");
        call.Write(true, "team_rush_exiles", $"{number}", userId);
        // Without a registration, neither GetReward nor SendLatePrize can pay the player a prize
        // for the old team.
        RemoveParticipation(call, userId);
    }

    public override void AddStars(TeamCall call, User me, int stars, int level)
    {
        var number = Period.NumberAt(call.Time);
        if (me.TeamId.Length == 0 || call.Now >= Period.EndOf(number) || IsExiled(call, number)) return;
        var info = Read(call, number, me.TeamId);
        if (info.TableId.Length == 0)
        {
            // The time limit applies to teams. Once a team has a table, its members can start to
            // collect until EndOf.
            if (call.Now >= Period.JoinEndOf(number)) return;
            info = Join(call, number, call.TeamOf(me.TeamId));
        }
        Register(call, number, me.TeamId);
        // Both flags can be reset here: excluded players have returned above, and prizes are
        // collected only after the end, when no more stars are counted.
        call.Write(
            new JsonObject { ["star_count"] = (info.Members.GetValueOrDefault(me.UId)?.StarCount ?? 0) + stars, ["rewarded"] = false, ["is_exiled"] = false },
            "team_rush_team_infos", $"{number}", me.TeamId, "members", me.UId);
        // Only star_count and utime of the row are written, so that name, badge and join_index
        // stay as Join has set them.
        var row = call.Read("team_rush_tables", $"{number}", info.TableId, "teams", me.TeamId);
        call.Write(row.Child("star_count").ToInt32() + stars, "team_rush_tables", $"{number}", info.TableId, "teams", me.TeamId, "star_count");
        call.Write(call.Now, "team_rush_tables", $"{number}", info.TableId, "teams", me.TeamId, "utime");
    }

    public byte[] WriteState(TeamCall call)
    {
        var number = Period.NumberAt(call.Time);
        return Message.Build(builder => TeamRushProtocol.TeamRushState.CreateTeamRushState(
            builder, builder.CreateString($"{number}"), Period.StartOf(number), Period.EndOf(number),
            Period.JoinEndOf(number), Period.StartOf(number + 1), IsExiled(call, number)));
    }

    protected override int FindPrize(TeamCall call, Participation participation)
    {
        // The prize follows the team's rank, not the player's own stars. TableId must be set,
        // because PathOf refuses an empty name; AddStars ensures this by calling Join before
        // Register.
        var info = Read(call, participation.Number, participation.GroupId);
        var table = new TeamRushTableInfo([]).Update(call.Read("team_rush_tables", $"{participation.Number}", info.TableId));
        var rankIndex = table.GetRankIndex(participation.GroupId);
        return rankIndex < TeamPrizes.TeamRush.Count ? rankIndex : NoPrize;
    }

    protected override void MarkRewarded(TeamCall call, Participation participation) =>
        call.Write(true, "team_rush_team_infos", $"{participation.Number}", participation.GroupId, "members", call.UserId, "rewarded");

    private static TeamRushTeamInfo Read(TeamCall call, int number, string teamId) =>
        new TeamRushTeamInfo().Update(call.Read("team_rush_team_infos", $"{number}", teamId));

    private static TeamRushTeamInfo Join(TeamCall call, int number, Team team)
    {
        // Both divisions round down: an average level of 149.6 becomes 149 / 50 = 2, and 9 members
        // give 0, but 10 give 1. Average throws for a team without members.
        var (levelTier, memberTier) = ((int)team.Members.Values.Average(member => member.Level) / LevelsInTier, team.Members.Count / MembersInTier);
        var (table, teams) = FindTable(call, number, $"{levelTier}-{memberTier}");
        // The number of teams was counted before this one is added, so it serves as a join_index
        // that starts at 0.
        call.Write(
            new JsonObject { ["name"] = team.Name, ["badge"] = team.BadgeIndex, ["join_index"] = teams, ["star_count"] = 0 },
            "team_rush_tables", $"{number}", table, "teams", team.UId);
        call.Write(
            new JsonObject { ["rush_table_id"] = table, ["level_tier"] = levelTier, ["member_count_tier"] = memberTier },
            "team_rush_team_infos", $"{number}", team.UId);
        return Read(call, number, team.UId);
    }

    private static (string Id, int Teams) FindTable(TeamCall call, int number, string tier)
    {
        // Takes the first table with a free place. An unused index counts 0 teams, which ends the
        // loop.
        for (var i = 0; ; i++)
            if (call.Read("team_rush_tables", $"{number}", $"{tier}-{i}", "teams").Children.Count() is < TableSize and var teams) return ($"{tier}-{i}", teams);
    }

    /// <summary>
    /// Looked up by player and not by team, so the exclusion also holds after joining another team.
    /// </summary>
    private static bool IsExiled(TeamCall call, int number) => call.Read("team_rush_exiles", $"{number}", call.UserId).Exists;
}
