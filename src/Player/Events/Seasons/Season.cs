using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>A time of the year with a coin of its own: players earn it with fruits, and pay with it as long as the season lasts.</summary>
/// <param name="Id">In the names of all that belongs to it.</param>
/// <param name="Name">As the player reads it.</param>
/// <param name="Coin">In the wallet.</param>
/// <param name="Look">In the names of its pictures.</param>
public sealed record Season(string Id, string Name, string Coin, string Look)
{
    public static readonly Season Holiday = new("Holiday", "Holiday Event", Items.HolidayCoin, "holiday")
    {
        QuestFields = new(data => ref data.sep, data => ref data.drser, data => ref data.ccc),
        BundleYears = [data => ref data.sb1by, data => ref data.sb2by, data => ref data.sbb1b, data => ref data.sb3by, data => ref data.sb4by, data => ref data.sbb2b],
    };

    public static readonly Season NewYear = new("NewYear", "New Year's Event", Items.NewYearCoin, "new_year")
    {
        QuestFields = new(data => ref data.nyep, data => ref data.drnyer, data => ref data.nyqccc),
        BundleYears = [data => ref data.nyb1by, data => ref data.nyb2by, data => ref data.nyb3by],
    };

    public static readonly Season Valentine = new("Valentine", "Valentine's Event", Items.ValentineCoin, "hearts")
    {
        QuestFields = new(data => ref data.vep, data => ref data.drver, data => ref data.vqccc),
        BundleYears = [data => ref data.vb1by, data => ref data.vb2by, data => ref data.vb3by],
    };

    public static readonly Season NewSpring = new("NewSpring", "New Spring Event", Items.NewSpringCoin, "spring")
    {
        QuestFields = new(data => ref data.nsep, data => ref data.drnser, data => ref data.nsqccc),
        BundleYears = [data => ref data.nsb1by, data => ref data.nsb2by, data => ref data.nsbb1by],
    };

    public static readonly IReadOnlyList<Season> All = [Holiday, NewYear, Valentine, NewSpring];

    /// <summary>Null when none is on. There is never more than one.</summary>
    public static Season? Current => All.FirstOrDefault(season => season.Plan.IsAvailableDay);

    /// <summary>Where its quest is kept in a saved game. No two seasons share a field.</summary>
    public required SeasonQuestFields QuestFields { get; init; }

    /// <summary>The same for the years in which its bundles were bought, in their order.</summary>
    public IReadOnlyList<SavedField> BundleYears { get; init; } = [];

    /// <summary>That of its quest.</summary>
    public EventPlan Plan => EventPlan.Of(Id + "QuestManager");
}

/// <summary>What is saved of the quest of a season.</summary>
/// <param name="Progress">Of the present task.</param>
/// <param name="IsReceived">Its reward was taken.</param>
/// <param name="Count">Tasks of the day that were paid.</param>
public sealed record SeasonQuestFields(SavedField Progress, SavedField IsReceived, SavedField Count);
