namespace Coppermere.Player;

/// <summary>A competition in small groups that begins anew every few hours.</summary>
/// <param name="Id">The names of all that belongs to it begin with this.</param>
/// <param name="Root">It is kept under this, in the database as well as with the player.</param>
/// <param name="FirstStart">In universal time.</param>
/// <param name="GroupSize">How many players a group has at most.</param>
/// <param name="Pace">The points that the best of the others win an hour: about five levels.</param>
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

    private static readonly TimeSpan Cycle = TimeSpan.FromHours(7); // from one start to the next
    private static readonly TimeSpan TooLate = TimeSpan.FromMinutes(30); // before the end: nobody catches up then

    /// <summary>The name of its row in the table of events.</summary>
    public string Name => Id + "Manager";

    public EventPlan Plan => EventPlan.Of(Name);

    /// <summary>Of the groups in which the player may be: all others have come about as far as he.</summary>
    public Func<string> GetNewGroupName { get; private init; } = () => "group";

    /// <summary>What a won level brings, by its stars.</summary>
    public Func<int, int> GetPoints { get; private init; } = _ => 1;

    /// <summary>The number of the event that has begun last; 0 before the first.</summary>
    public int GetIdByNow() => Math.Max(0, (int)Math.Floor((DateTimeWrapper.NowUtc - FirstStart) / Cycle) + 1);

    public DateTime GetStartDate(int id) => FirstStart + Cycle * (id - 1);

    public DateTime GetEndDate(int id) => GetStartDate(id) + Length;

    /// <summary>The last moment at which one can join.</summary>
    public DateTime GetLastEntry(int id) => GetEndDate(id) - TooLate;
}
