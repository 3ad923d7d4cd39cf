namespace Custom;

/// <summary>How a competition is called and pictured.</summary>
/// <param name="Title">Its name.</param>
/// <param name="Picture">The picture of the whole competition.</param>
/// <param name="Sign">The picture of what is counted.</param>
/// <param name="Task">What the player does there, in two lines.</param>
public sealed record RankingLook(string Title, string Picture, string Sign, string Task)
{
    private static readonly Dictionary<RankingEvent, RankingLook> All = new()
    {
        [RankingEvent.StarTournament] = new("Star Tournament", "star_rush", "star_full", "Who collects the most stars?\nThe top 3 win prizes."),
        [RankingEvent.TeamChallenge] = new("Team Challenge", "team_flag_red", "trophy_small", "Who wins the most levels?\nThe top 3 of 5 win prizes."),
    };

    public static RankingLook Of(RankingEvent ranking) => All[ranking];
}
