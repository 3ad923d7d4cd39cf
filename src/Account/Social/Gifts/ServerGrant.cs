using VovUzorudid.Store;

namespace Coppermere.Account;

/// <summary>A gift from a server. The player gets it only once, however often the server sends it.</summary>
/// <param name="Key">Storage key that marks the gift as received. Needs a prefix, so that servers can't overwrite other keys.</param>
public sealed record ServerGrant(string Key, string Name, IReadOnlyList<RewardInfo> Rewards)
{
    /// <summary>Raised after the player has received gifts, so that the game can show them.</summary>
    public static event Action<IReadOnlyList<RewardInfo>> Booked { add => Current.Booked += value; remove => Current.Booked -= value; }

    /// <summary>The key isn't unique. The player gets the gift each time it arrives, and it isn't marked as received.</summary>
    public bool HasSharedKey { get; init; }

    public bool IsBooked => !HasSharedKey && PreferencesHelper.GetBool(Key);

    private static State Current => GameLoop.Current.GetSingleton<State>();

    /// <summary>Creates a gift from a server's values. Null, with an error in the log, if they are invalid.</summary>
    /// <param name="source">"shop" for an article of the shop, "inventory" for a single item.</param>
    public static ServerGrant? Read(string key, string? source, string? itemId, int count)
    {
        var (name, unit) = source switch
        {
            "shop" when TallymanConfig.GetShopItemByID(itemId ?? "") is { } article => (article.Name, article.Rewards),
            "inventory" when InventoryConfig.InventoryItems.FirstOrDefault(item => item.Id == itemId) is { } thing =>
                (thing.Name, [new(thing.Id == Items.InfiniteHeart ? RewardType.TIME : RewardType.COUNT, thing.Id, 1)]),
            _ => ("", []),
        };
        if (count > 0 && unit.Count > 0 && unit.All(reward => (long)reward.Count * count <= int.MaxValue))
            return new(key, name, [.. unit.Select(reward => reward with { Count = reward.Count * count })]);
        Debugger.Error($"{key} can't be given: {count} of \"{itemId}\" from \"{source}\".");
        return null;
    }

    /// <summary>Gives the player all of these gifts. They are stored together or not at all.</summary>
    /// <param name="grants">Gifts that the player already has are skipped.</param>
    /// <param name="origin">Source of the gifts, for the log.</param>
    public static void Book(IEnumerable<ServerGrant> grants, string origin)
    {
        var rewards = new List<RewardInfo>();
        foreach (var grant in grants)
        {
            if (grant.IsBooked) continue;
            if (!grant.HasSharedKey) PreferenceSaver.Set(grant.Key, true); // marks the gift as received, or a message without a gift as read
            rewards.AddRange(grant.Rewards);
        }
        if (rewards.Count == 0) return;
        RewardManager.GiveRewards(rewards, origin);
        Guarded.Raise(Current.Booked, rewards);
    }

    private sealed class State
    {
        public Action<IReadOnlyList<RewardInfo>>? Booked { get; set; }
    }
}
