namespace Custom;

/// <summary>Texts and pictures of a competition.</summary>
/// <param name="Picture">Name of the competition's picture.</param>
/// <param name="Icon">Name of the picture for a point, such as a star.</param>
/// <param name="Task">Description in two lines.</param>
public sealed record RankingLook(string Title, string Picture, string Icon, string Task)
{
    private static readonly Dictionary<RankingEvent, RankingLook> All = new()
    {
        [RankingEvent.StarTournament] = new("Star Tournament", "star_rush", "star_full", "Who collects the most stars?\nThe top 3 win prizes."),
        [RankingEvent.TeamChallenge] = new("Team Challenge", "team_flag_red", "trophy_small", "Who wins the most levels?\nThe top 3 of 5 win prizes."),
    };

    public static RankingLook Of(RankingEvent ranking) => All[ranking];
}
