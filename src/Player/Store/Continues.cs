namespace VovUzorudid.Store;

/// <summary>An offer to continue a level after the last move.</summary>
/// <param name="Cost">In coins.</param>
/// <param name="StartBoosters">Boosters that are put on the board.</param>
public sealed record ContinueInfo(int Cost, params IReadOnlyList<RewardInfo> StartBoosters)
{
    public const int AddMove = 5;
}

/// <summary>Offers to continue a lost level. Each further offer in a level is more expensive and contains more.</summary>
public static class Continues
{
    private const string FreeContinueKey = "USED_FREE_CONTINUE_KEY";
    private const string LastPaidKey = "CONTINUE_AD_LAST_WATCHED_DATE";

    /// <summary>Free offer for a player's first continue in the whole game.</summary>
    public static readonly ContinueInfo First = new(0);

    /// <summary>Paid continues, in the order in which a level offers them. The last one can be used any number of times.</summary>
    public static readonly IReadOnlyList<ContinueInfo> All =
    [
        new(70),
        new(140, RewardInfo.Line(1)),
        new(210, RewardInfo.Line(1), RewardInfo.Bomb(1)),
        new(280, RewardInfo.Line(1), RewardInfo.Bomb(1), RewardInfo.Rainbow(1)),
        new(350, RewardInfo.Line(2), RewardInfo.Bomb(2), RewardInfo.Rainbow(2)),
    ];

    public static bool DidUsedFreeContinue => PreferencesHelper.GetBool(FreeContinueKey);

    /// <summary>The player has paid for a continue today.</summary>
    public static bool DidPayToday => PreferencesHelper.GetDidToday(LastPaidKey);

    /// <summary>Returns the next offer in a level. The free continue doesn't raise the price of later ones.</summary>
    /// <param name="used">Number of continues that were used in this level.</param>
    /// <param name="usedFreeContinue">The free continue is one of the used continues.</param>
    public static ContinueInfo Next(int used, bool usedFreeContinue)
    {
        if (!DidUsedFreeContinue) return First;
        var last = All.Count - 1;
        return All[Math.Min(used, last)] with { Cost = All[Math.Min(used - (usedFreeContinue ? 1 : 0), last)].Cost };
    }

    internal static void SetUsed(ContinueInfo offer)
    {
        if (offer == First) PreferencesHelper.SetBool(FreeContinueKey, true);
        else PreferencesHelper.SetDidToday(LastPaidKey, true);
    }
}
