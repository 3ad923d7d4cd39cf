using Coppermere.Account;
using VovUzorudid.Store;

namespace Tarnwick;

/// <summary>Something that the makers tell a player, perhaps with a gift. Members are called as they are on the wire.</summary>
/// <param name="idx">No other message has it.</param>
/// <param name="title">Escaped, as in an address.</param>
/// <param name="desc">Escaped too.</param>
/// <param name="source">Where the gift comes from: "shop", or else "inventory".</param>
/// <param name="item">The gift, if there is one.</param>
/// <param name="amount">How much of it.</param>
/// <param name="needAck">"1" when the makers want to hear that a player has read it.</param>
/// <param name="url">A page that belongs to it. The game opens none.</param>
public sealed record Msg(
    string? idx, string? title, string? desc, string? source = null, string? item = null, string? amount = null, string? needAck = null, string? url = null)
{
    /// <summary>The idx of what is sent to all at once without one. Several have it, so nobody can tell by it what a player has read.</summary>
    internal const string SharedIdx = "fbmessage";

    private const string PackageEnd = "_pkg";

    internal bool HasGift => !string.IsNullOrEmpty(item);

    /// <summary>The player has read it, and has what it brings. Early versions stored that under the bare idx.</summary>
    internal bool IsUsed => HasOwnIdx && (PreferencesHelper.GetBool(Key) || PreferencesHelper.GetBool(idx!));

    internal bool HasOwnIdx => !string.IsNullOrEmpty(idx) && idx != SharedIdx;

    private string Key => $"ControlCenter_{idx}";

    public override string ToString() => $"{idx}_{title} : {desc} ({source}:{item} {amount}EA)";

    /// <summary>Nothing, if there is no gift. Null for one that makes no sense.</summary>
    internal ServerGrant? ReadGift() => FindGift() is { } gift ? gift with { IsUnmarked = !HasOwnIdx } : null;

    private ServerGrant? FindGift()
    {
        if (!HasGift) return new(Key, "", []);
        _ = int.TryParse(amount, out var count);
        var id = item == "gamemoney" ? Items.Coin : item!;
        var package = id.EndsWith(PackageEnd, StringComparison.Ordinal) ? id[..^PackageEnd.Length] : "";
        return TallymanConfig.GetShopItemByID(package) is null
            ? ServerGrant.Read(Key, string.IsNullOrEmpty(source) ? "inventory" : source, id, count)
            : ServerGrant.Read(Key, "shop", package, count);
    }
}
