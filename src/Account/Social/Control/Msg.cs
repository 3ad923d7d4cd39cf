using Coppermere.Account;
using VovUzorudid.Store;

namespace Tarnwick;

/// <summary>A message to a player, optionally with a gift. Members are named as in the protocol.</summary>
/// <param name="idx">Unique ID.</param>
/// <param name="title">URL-encoded title.</param>
/// <param name="desc">URL-encoded text.</param>
/// <param name="source">Kind of gift: "shop" for an article of the shop, "inventory" or empty for a single item.</param>
/// <param name="item">ID of the gift. Empty if there is none.</param>
/// <param name="needAck">"1" if the server wants to know that a player has read the message.</param>
/// <param name="url">Related web page. The game never opens it.</param>
public sealed record Msg(
    string? idx, string? title, string? desc, string? source = null, string? item = null, string? amount = null, string? needAck = null, string? url = null)
{
    /// <summary>Idx for push messages that are sent without an idx. It isn't unique, so the game can't tell whether the player has read them.</summary>
    internal const string SharedIdx = "fbmessage";

    private const string PackageEnd = "_pkg";

    internal bool HasGift => !string.IsNullOrEmpty(item);

    /// <summary>The player has read the message and received its gift. Early versions stored this under the idx without a prefix.</summary>
    internal bool IsUsed => HasOwnIdx && (PreferencesHelper.GetBool(Key) || PreferencesHelper.GetBool(idx!));

    internal bool HasOwnIdx => !string.IsNullOrEmpty(idx) && idx != SharedIdx;

    private string Key => $"ControlCenter_{idx}";

    public override string ToString() => $"{idx}_{title} : {desc} ({source}:{item} {amount}EA)";

    /// <summary>Returns the gift of this message. Empty if there is none, and null if the message is invalid.</summary>
    internal ServerGrant? ReadGift() => FindGift() is { } gift ? gift with { HasSharedKey = !HasOwnIdx } : null;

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
