using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>A time of the year with a coin of its own: players earn it with fruits, and pay with it as long as the season lasts.</summary>
/// <param name="Id">The names of all that belongs to it begin with this.</param>
/// <param name="Name">What the player reads.</param>
/// <param name="Coin">Its coin's name in the wallet.</param>
/// <param name="Look">The word for it in the names of pictures.</param>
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

    /// <summary>Null when none is on. There is never more than one.</summary>
    public static Season? Current => All.FirstOrDefault(season => season.Plan.IsAvailableDay);

    /// <summary>The names under which its quest is kept in a saved game, where no two seasons share one.</summary>
    public required SeasonQuestFields QuestFields { get; init; }

    /// <summary>The names under which a saved game keeps the years in which its bundles were bought, in their order.</summary>
    public IReadOnlyList<string> BundleYears { get; init; } = [];

    /// <summary>It lasts as long as its quest.</summary>
    public EventPlan Plan => EventPlan.Of(Id + "QuestManager");
}

/// <summary>The names of what is saved of a season's quest.</summary>
/// <param name="Progress">Fruits collected for the present task.</param>
/// <param name="IsReceived">1 when its reward was taken.</param>
/// <param name="Count">How many tasks of the day were paid.</param>
public sealed record SeasonQuestFields(string Progress, string IsReceived, string Count);
