using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>A time of the year with its own coins. Players earn them by collecting fruits, and can only spend them during the season.</summary>
/// <param name="Id">Identifies the season. Names of its popups and stored values contain this ID.</param>
/// <param name="Coin">ID of the season's coin.</param>
/// <param name="Look">Part of the names of the season's pictures.</param>
public sealed record Season(string Id, string Name, string Coin, string Look)
{
    public static readonly Season Holiday = new("Holiday", "Holiday Event", Items.HolidayCoin, "holiday")
    {
        QuestFields = new("sep", "drser", "ccc"),
        BundleYears = ["sb1by", "sb2by", "sbb1b", "sb3by", "sb4by", "sbb2b"],
    };

    public static readonly Season NewYear = new("NewYear", "New Year's Event", Items.NewYearCoin, "new_year")
    {
        QuestFields = new("nyep", "drnyer", "nyqccc"),
        BundleYears = ["nyb1by", "nyb2by", "nyb3by"],
    };

    public static readonly Season Valentine = new("Valentine", "Valentine's Event", Items.ValentineCoin, "hearts")
    {
        QuestFields = new("vep", "drver", "vqccc"),
        BundleYears = ["vb1by", "vb2by", "vb3by"],
    };

    public static readonly Season NewSpring = new("NewSpring", "New Spring Event", Items.NewSpringCoin, "spring")
    {
        QuestFields = new("nsep", "drnser", "nsqccc"),
        BundleYears = ["nsb1by", "nsb2by", "nsbb1by"],
    };

    public static readonly IReadOnlyList<Season> All = [Holiday, NewYear, Valentine, NewSpring];

    /// <summary>Null outside of seasons. There is never more than one at a time.</summary>
    public static Season? Current => All.FirstOrDefault(season => season.Plan.IsAvailableDay);

    /// <summary>Fields of the season's quest in a saved game. They are different for each season.</summary>
    public required SeasonQuestFields QuestFields { get; init; }

    /// <summary>Fields of a saved game for the years in which the season's bundles were bought, in the order of the bundles.</summary>
    public IReadOnlyList<string> BundleYears { get; init; } = [];

    /// <summary>The season takes place on the same days as its quest.</summary>
    public EventPlan Plan => EventPlan.Of(Id + "QuestManager");
}

/// <summary>Names of the fields of a season's quest in a saved game.</summary>
/// <param name="Progress">Number of fruits that were collected for the current task.</param>
/// <param name="IsReceived">1 if the reward was taken.</param>
/// <param name="Count">Number of rewards that were taken today.</param>
public sealed record SeasonQuestFields(string Progress, string IsReceived, string Count);
