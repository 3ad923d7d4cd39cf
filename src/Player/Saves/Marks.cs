namespace Coppermere.Player;

/// <summary>
/// What happens to a player only once: lessons, first presents, chests, gifts of the makers. The marks of that go with his
/// game, or each new computer would begin with all of it again. So do the fruits that events ask for.
/// </summary>
public static class Marks
{
    private static readonly string[] Starts = // of their keys
    [
        "FREE_UNLOCK_BOOSTER_", "DID_GET_TUTORIAL_GIFT@", "RECEIVED_FREE_GIFT", "RenewalUpdateRewardReceived",
        "LAST_EPISODE_CLEAR_REWARD_INDEX", "HAS_PURCHASED_", "LAST_CLEARED_TUTORIAL_INDEX@", "HAVE_EVER_SEEN_",
        "TREASURE_HUNT_OPENED", "TREASURE_HUNT_FIRST_EVENT", "TREASURE_HUNT_CHEST_",
        "FROSTBELL_", "ControlCenter_",
    ];

    private const string FruitEnd = "_COLLECT_COLOR_INDEX_KEY";

    public static void SaveData(UGD data) => data.once = Keys().ToDictionary(key => key, key => Preferences.Current.GetInt(key));

    public static void LoadData(UGD data)
    {
        if (data.once is null) return;
        foreach (var key in Keys()) Preferences.Current.DeleteKey(key);
        foreach (var (key, value) in data.once)
            if (IsMark(key)) Preferences.Current.SetInt(key, value);
    }

    private static IEnumerable<string> Keys() => Preferences.Current.Keys.Where(IsMark);

    private static bool IsMark(string key) => key.EndsWith(FruitEnd, StringComparison.Ordinal) || Starts.Any(start => key.StartsWith(start, StringComparison.Ordinal));
}
