using Utility;

namespace Coppermere.Player;

/// <summary>
/// What goes with the player's game as it is stored, under the same keys. That is all that happens to him only once (lessons, first
/// presents, chests, gifts of the makers), or each new computer would begin with it again; his name, and whether others may see it;
/// what he has for a while; and what events keep.
/// </summary>
public static class Marks
{
    private const string Seen = "HAVE_EVER_SEEN_";

    private static readonly string[] Starts = // of their keys
    [
        "FREE_UNLOCK_BOOSTER_", "DID_GET_TUTORIAL_GIFT@", "RECEIVED_FREE_GIFT", "RenewalUpdateRewardReceived",
        "LAST_EPISODE_CLEAR_REWARD_INDEX", "HAS_PURCHASED_", "USED_FREE_CONTINUE_KEY", "LAST_CLEARED_TUTORIAL_INDEX@", Seen,
        "FROSTBELL_", "ControlCenter_", "SHOWN_IN_RANKS", UserManager.NameKey, UserManager.IdKey,
    ];

    private static readonly string[] Timers = [Gift.ExtraMovesKey, .. BoosterInfo.All.Select(booster => booster.TimerKey)];

    public static void SaveData(UGD data) => Save(data, [.. Preferences.Current.Keys.Where(IsMark), .. Timers]);

    public static void LoadData(UGD data)
    {
        Load(data, [.. Preferences.Current.Keys.Concat((data.once ?? []).Keys).Concat((data.texts ?? []).Keys).Where(IsMark).Distinct(), .. Timers]);
        if (data.once?.Keys.Any(key => key.StartsWith(Seen, StringComparison.Ordinal)) != true) KnowEvents();
    }

    /// <summary>A timer that is done isn't kept.</summary>
    internal static void Save(UGD data, IReadOnlyList<string> keys)
    {
        (data.once, data.times, data.texts) = (data.once ?? [], data.times ?? [], data.texts ?? []);
        foreach (var key in keys)
        {
            if (LocalTimerManager.IsTimer(key))
            {
                if (LocalTimerManager.GetTimer(key) is { IsDone: false } timer) data.times[key] = timer.DestTimeUtc;
            }
            else if (Preferences.Current.GetString(key) is { Length: > 0 } text) data.texts[key] = text;
            else if (Preferences.Current.HasKey(key)) data.once[key] = Preferences.Current.GetInt(key);
        }
    }

    /// <summary>What the other game hasn't got is forgotten, but for what it couldn't have: its version didn't know these lists yet.</summary>
    internal static void Load(UGD data, IReadOnlyList<string> keys)
    {
        foreach (var key in keys)
        {
            var isText = Preferences.Current.GetString(key).Length > 0 && !LocalTimerManager.IsTimer(key);
            if ((isText ? data.texts : (object?)data.once) is null) continue;
            LocalTimerManager.RemoveTimer(key);
            if (data.times?.TryGetValue(key, out var end) == true) LocalTimerManager.SetTimer(key, end);
            else if (data.texts?.TryGetValue(key, out var text) == true) Preferences.Current.SetString(key, text);
            else if (data.once?.TryGetValue(key, out var count) == true) Preferences.Current.SetInt(key, count);
        }
    }

    /// <summary>An earlier version didn't tell what its player had seen: what is open to him doesn't introduce itself once more.</summary>
    private static void KnowEvents()
    {
        foreach (var one in EventController.ManagedEvents.Where(one => one.Plan.IsOpen))
            Preferences.Current.SetInt($"{Seen}{one.Name.Replace("Manager", "Popup", StringComparison.Ordinal)}_KEY", 1);
    }

    private static bool IsMark(string key) =>
        key.EndsWith(FruitEventController.KeyEnd, StringComparison.Ordinal) || Starts.Any(start => key.StartsWith(start, StringComparison.Ordinal));
}
