using VovUzorudid.Store;

namespace Coppermere.Account;

/// <summary>
/// What a server gives the player: things that the game knows, at least one of each. However often a server repeats itself,
/// the player gets it once.
/// </summary>
/// <param name="Key">It is stored under this that the player has it. A server doesn't choose it alone.</param>
/// <param name="Name">The name of the thing or article.</param>
/// <param name="Rewards">What it consists of.</param>
public sealed record ServerGrant(string Key, string Name, IReadOnlyList<RewardInfo> Rewards)
{
    /// <summary>The player has these now, and may see it.</summary>
    public static event Action<IReadOnlyList<RewardInfo>> Booked { add => Here.Booked += value; remove => Here.Booked -= value; }

    /// <summary>It has come once only, and others may have its key: nothing is looked up or stored.</summary>
    public bool IsUnmarked { get; init; }

    public bool IsBooked => !IsUnmarked && PreferencesHelper.GetBool(Key);

    private static State Here => GameLoop.Current.The<State>();

    /// <summary>Null, and a line in the log, for what makes no sense.</summary>
    /// <param name="key">See <see cref="Key"/>.</param>
    /// <param name="source">"shop" for an article of the store, "inventory" for a thing.</param>
    /// <param name="itemId">The id of the article or thing.</param>
    /// <param name="count">How many.</param>
    public static ServerGrant? Read(string key, string? source, string? itemId, int count)
    {
        var (name, one) = source switch
        {
            "shop" when TallymanConfig.GetShopItemByID(itemId ?? "") is { } article => (article.Name, article.Rewards),
            "inventory" when InventoryConfig.InventoryItems.FirstOrDefault(item => item.Id == itemId) is { } thing =>
                (thing.Name, [new(thing.Id == Items.InfiniteHeart ? RewardType.TIME : RewardType.COUNT, thing.Id, 1)]),
            _ => ("", []),
        };
        if (count > 0 && one.Count > 0 && one.All(reward => (long)reward.Count * count <= int.MaxValue))
            return new(key, name, [.. one.Select(reward => reward with { Count = reward.Count * count })]);
        Debugger.Error($"{key} can't be given: {count} of \"{itemId}\" from \"{source}\".");
        return null;
    }

    /// <summary>All are on the disk when this ends, or none.</summary>
    /// <param name="grants">Those that the player has already are left out.</param>
    /// <param name="origin">Where they come from, for the log.</param>
    public static void Book(IEnumerable<ServerGrant> grants, string origin)
    {
        var rewards = new List<RewardInfo>();
        foreach (var grant in grants)
        {
            if (grant.IsBooked) continue;
            if (!grant.IsUnmarked) Remember.Set(grant.Key, true); // news bring nothing else to store
            rewards.AddRange(grant.Rewards);
        }
        if (rewards.Count == 0) return;
        RewardManager.GiveRewards(rewards, origin);
        Guarded.Raise(Here.Booked, rewards);
    }

    private sealed class State
    {
        public Action<IReadOnlyList<RewardInfo>>? Booked { get; set; }
    }
}
