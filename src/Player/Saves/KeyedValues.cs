using Utility;

namespace Coppermere.Player;

/// <summary>
/// Adds stored values that have no field in <see cref="UGD"/> to the saved game, by their keys: the player's name, timers of temporary benefits,
/// the state of events, and marks for things that happen only once, such as tutorials and first gifts. Without these marks, they would happen
/// again on each new device.
/// </summary>
public static class KeyedValues
{
    private const string Seen = "HAVE_EVER_SEEN_";

    // How other players see this one, and whether the player has agreed to that.
    private static readonly string[] PublicIdentity = ["SHOWN_IN_RANKS", UserManager.NameKey, UserManager.IdKey, Seen + "EnterNamePopup_KEY"];

    private static readonly string[] KeyPrefixes =
    [
        "FREE_UNLOCK_BOOSTER_", "DID_GET_TUTORIAL_GIFT@", "RECEIVED_FREE_GIFT", "RenewalUpdateRewardReceived",
        "LAST_EPISODE_CLEAR_REWARD_INDEX", "HAS_PURCHASED_", "USED_FREE_CONTINUE_KEY", "LAST_CLEARED_TUTORIAL_INDEX@", Seen,
        "FROSTBELL_", "ControlCenter_", .. PublicIdentity,
    ];

    private static readonly string[] Timers = [Gift.ExtraMovesKey, .. BoosterInfo.All.Select(booster => booster.TimerKey)];

    public static void SaveData(UGD data) => Save(data, [.. Preferences.Current.Keys.Where(IsIncluded), .. Timers]);

    public static void LoadData(UGD data)
    {
        Load(data, [.. Preferences.Current.Keys.Concat((data.once ?? []).Keys).Concat((data.texts ?? []).Keys).Where(IsIncluded).Distinct(), .. Timers]);
        if (data.once?.Keys.Any(key => key.StartsWith(Seen, StringComparison.Ordinal)) != true) MarkOpenEventsAsSeen();
    }

    /// <summary>Called when another player continues the game. They are asked for their own name, and whether others may see it.</summary>
    public static void DeletePublicIdentity() => Array.ForEach(PublicIdentity, Preferences.Current.DeleteKey);

    /// <summary>Adds stored values to the saved game. Leaves out timers that have ended.</summary>
    internal static void Save(UGD data, IReadOnlyList<string> keys)
    {
        data.once ??= [];
        data.times ??= [];
        data.texts ??= [];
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

    /// <summary>Takes values from a saved game. Deletes those that it doesn't have, unless its version didn't save this kind of value yet.</summary>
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

    /// <summary>Earlier versions didn't save which events the player has seen. Marks the open ones, so that they aren't introduced again.</summary>
    private static void MarkOpenEventsAsSeen()
    {
        foreach (var controller in EventController.ManagedEvents.Where(controller => controller.Plan.IsOpen))
            Preferences.Current.SetInt($"{Seen}{controller.Name.Replace("Manager", "Popup", StringComparison.Ordinal)}_KEY", 1);
    }

    private static bool IsIncluded(string key) =>
        key.EndsWith(FruitEventController.KeyEnd, StringComparison.Ordinal) || KeyPrefixes.Any(prefix => key.StartsWith(prefix, StringComparison.Ordinal));
}
