/*
 * Keeps one chest per team and week under team_chest_tables, with a total and the stars of each
 * contributor. AddStars creates the chest if needed, registers the player through the base class
 * and raises both counts. GetReward and SendLatePrize of the base class ask FindPrize whether the
 * player may open it. The chest of the week before sets the level of a new one.
 */
using System.Text.Json.Nodes;

namespace VelModule.TeamRef.Servers;

/// <summary>Weekly event in which each team fills a chest with stars. Contributors can open a full chest at once, and the team's next one is larger.</summary>
internal sealed class TeamChests() : TeamEvent("team_chest", new(TimeSpan.FromDays(7), TimeSpan.FromDays(7), TimeSpan.FromDays(7)), TeamPrizes.TeamChest)
{
    private const int StarsPerLevel = 30;

    public static TeamChests Instance { get; } = new();

    /// <summary>
    /// Makes GetReward skip its check for the end of the round, so a prize depends on FindPrize
    /// alone.
    /// </summary>
    protected override bool HasToEnd => false;

    public override void AddStars(TeamCall call, User me, int stars, int level)
    {
        if (me.TeamId.Length == 0) return;
        var number = Period.NumberAt(call.Time);
        var chest = GetOrCreate(call, number, me.TeamId);
        // Keeps the registration with an earlier team if the player has a prize there, collected
        // or not. The stars below still go to the current team.
        Register(call, number, me.TeamId);
        call.Write(
            new JsonObject { ["user_id"] = me.UId, ["star_count"] = chest.Users.GetValueOrDefault(me.UId) + stars },
            "team_chest_tables", $"{number}", me.TeamId, "members", me.UId);
        call.Write(chest.CurrStarCount + stars, "team_chest_tables", $"{number}", me.TeamId, "total_star_count");
    }

    /// <summary>Creates this week's chest of the player's team if it doesn't exist yet.</summary>
    public void CreateIfMissing(TeamCall call, User me)
    {
        if (me.TeamId.Length > 0) GetOrCreate(call, Period.NumberAt(call.Time), me.TeamId);
    }

    public byte[] WriteState(TeamCall call)
    {
        var number = Period.NumberAt(call.Time);
        // A collected prize stays on record until the player registers for another week, so its
        // own number is sent beside the current one.
        var opened = GetParticipation(call, call.UserId) is { Prize: not NoPrize } participation ? participation : null;
        return Message.Build(builder => TeamChestProtocol.TeamChestState.CreateTeamChestState(
            builder,
            builder.CreateString(opened?.GroupId ?? ""),
            builder.CreateString(opened is null ? "" : $"{opened.Number}"),
            builder.CreateString($"{number}"),
            Period.StartOf(number),
            Period.EndOf(number),
            Period.StartOf(number + 1)));
    }

    protected override int FindPrize(TeamCall call, Participation participation)
    {
        var chest = Read(call, participation.Number, participation.GroupId);
        // Level 1 gives index 0, and levels beyond the list get its last prize: with 5 prizes,
        // level 7 gives index 4.
        return chest.IsOpenableChest && chest.Users.ContainsKey(call.UserId) ? Math.Min(chest.Level, TeamPrizes.TeamChest.Count) - 1 : NoPrize;
    }

    private static TeamChest Read(TeamCall call, int number, string teamId) => new TeamChest().Update(call.Read("team_chest_tables", $"{number}", teamId));

    private static TeamChest GetOrCreate(TeamCall call, int number, string teamId)
    {
        if (Read(call, number, teamId) is { HasData: true } chest) return chest;
        var last = Read(call, number - 1, teamId);
        // Only the week directly before counts. After a full chest of level 3 comes level 4 with a
        // target of 4 * 30 = 120 stars; if it wasn't full, level 3 with 90 stars is repeated.
        var level = last.IsOpenableChest ? last.Level + 1 : Math.Max(1, last.Level);
        call.Write(
            new JsonObject { ["uid"] = $"{number}", ["curr_chest_level"] = level, ["target_star_count"] = level * StarsPerLevel, ["total_star_count"] = 0 },
            "team_chest_tables", $"{number}", teamId);
        return Read(call, number, teamId);
    }
}
