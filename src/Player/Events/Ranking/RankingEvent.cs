namespace Coppermere.Player;

/// <summary>A kind of competition in small groups. A new competition starts every few hours.</summary>
/// <param name="Id">Identifies the competition. Names of its popups and stored values contain this ID.</param>
/// <param name="Root">Root key in the database, and prefix of the player's stored values.</param>
/// <param name="FirstStart">In UTC.</param>
/// <param name="GroupSize">Maximum number of players in a group.</param>
/// <param name="Pace">Points per hour of the best simulated player, about as many as for winning five levels.</param>
public sealed record RankingEvent(string Id, string Root, DateTime FirstStart, TimeSpan Length, int GroupSize, double Pace)
{
    public static readonly RankingEvent StarTournament = new("StarTournament", "star_tournament",
        new(2020, 6, 5, 20, 0, 0, DateTimeKind.Utc), TimeSpan.FromHours(3), 50, Pace: 14)
    {
        GetNewGroupName = () => $"group_{PlayerInfo.HighestClearedLevelIndex / LevelsInTier}",
        GetPoints = stars => stars,
    };

    public static readonly RankingEvent TeamChallenge = new("TeamChallenge", "team_challenge",
        new(2020, 6, 8, 20, 0, 0, DateTimeKind.Utc), TimeSpan.FromHours(4), 5, Pace: 6);

    public static readonly IReadOnlyList<RankingEvent> All = [StarTournament, TeamChallenge];

    private const int LevelsInTier = 10;

    private static readonly TimeSpan Cycle = TimeSpan.FromHours(7); // time from one start to the next
    private static readonly TimeSpan ClosedTime = TimeSpan.FromMinutes(30); // players can't join during this time before the end: they couldn't catch up

    /// <summary>Name of the competition's row in the table of events.</summary>
    public string Name => Id + "Manager";

    public EventPlan Plan => EventPlan.Of(Name);

    /// <summary>Returns the common name of all groups that this player can join. It may depend on the player's progress.</summary>
    public Func<string> GetNewGroupName { get; private init; } = () => "group";

    /// <summary>Returns the points for a won level, by its number of stars.</summary>
    public Func<int, int> GetPoints { get; private init; } = _ => 1;

    /// <summary>Returns the number of the latest competition that has started, from 1. 0 before the first one.</summary>
    public int GetIdByNow() => Math.Max(0, (int)Math.Floor((DateTimeWrapper.NowUtc - FirstStart) / Cycle) + 1);

    public DateTime GetStartDate(int id) => FirstStart + Cycle * (id - 1);

    public DateTime GetEndDate(int id) => GetStartDate(id) + Length;

    /// <summary>Returns the last time at which players can join.</summary>
    public DateTime GetLastEntry(int id) => GetEndDate(id) - ClosedTime;
}
