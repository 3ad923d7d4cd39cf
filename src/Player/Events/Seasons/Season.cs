namespace Coppermere.Player;

/// <summary>A time of the year with a coin of its own: players earn it with fruits, and pay with it as long as the season lasts.</summary>
/// <param name="Id">In the names of all that belongs to it.</param>
/// <param name="Name">As the player reads it.</param>
/// <param name="Coin">In the wallet.</param>
/// <param name="Look">In the names of its pictures.</param>
public sealed record Season(string Id, string Name, string Coin, string Look)
{
    public static readonly Season Holiday = new("Holiday", "Holiday Event", "season_coin", "holiday");
    public static readonly Season NewYear = new("NewYear", "New Year's Event", "newyear_coin_2023", "new_year");
    public static readonly Season Valentine = new("Valentine", "Valentine's Event", "valentine_coin_2023", "hearts");
    public static readonly Season NewSpring = new("NewSpring", "New Spring Event", "newspring_coin_2023", "spring");

    public static readonly IReadOnlyList<Season> All = [Holiday, NewYear, Valentine, NewSpring];

    /// <summary>Null when none is on. There is never more than one.</summary>
    public static Season? Current => All.FirstOrDefault(season => season.Plan.IsAvailableDay);

    /// <summary>That of its quest.</summary>
    public EventPlan Plan => EventPlan.Of(Id + "QuestManager");
}
