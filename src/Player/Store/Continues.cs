namespace VovUzorudid.Store;

/// <summary>A way to play on after the last move.</summary>
/// <param name="Cost">How many coins it costs.</param>
/// <param name="StartBoosters">Are put on the board.</param>
public sealed record ContinueInfo(int Cost, params IReadOnlyList<RewardInfo> StartBoosters)
{
    public const int AddMove = 5;
}

/// <summary>The ways to play on in a lost level, one after another: each brings more and costs more.</summary>
public static class Continues
{
    private const string FreeContinueKey = "USED_FREE_CONTINUE_KEY";
    private const string LastPaidKey = "CONTINUE_AD_LAST_WATCHED_DATE";

    /// <summary>A player's very first one is a present.</summary>
    public static readonly ContinueInfo First = new(0);

    /// <summary>In the order in which one level offers them. The last one stays.</summary>
    public static readonly IReadOnlyList<ContinueInfo> All =
    [
        new(70),
        new(140, RewardInfo.Line(1)),
        new(210, RewardInfo.Line(1), RewardInfo.Bomb(1)),
        new(280, RewardInfo.Line(1), RewardInfo.Bomb(1), RewardInfo.Rainbow(1)),
        new(350, RewardInfo.Line(2), RewardInfo.Bomb(2), RewardInfo.Rainbow(2)),
    ];

    /// <summary>The player has had his present.</summary>
    public static bool DidUsedFreeContinue => PreferencesHelper.GetBool(FreeContinueKey);

    /// <summary>He has paid for more moves today.</summary>
    public static bool DidPayToday => PreferencesHelper.GetDidToday(LastPaidKey);

    /// <summary>The next one in a level. The present is no step on the way up.</summary>
    /// <param name="used">How many the level has had.</param>
    /// <param name="hasPresent">One of them was the present.</param>
    public static ContinueInfo Next(int used, bool hasPresent)
    {
        if (!DidUsedFreeContinue) return First;
        var last = All.Count - 1;
        return All[Math.Min(used, last)] with { Cost = All[Math.Min(used - (hasPresent ? 1 : 0), last)].Cost };
    }

    internal static void SetUsed(ContinueInfo offer)
    {
        if (offer == First) PreferencesHelper.SetBool(FreeContinueKey, true);
        else PreferencesHelper.SetDidToday(LastPaidKey, true);
    }
}
