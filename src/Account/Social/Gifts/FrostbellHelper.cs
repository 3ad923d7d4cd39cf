using Coppermere.Account;
using Utility;
using VovUzorudid.Helios;
using VovUzorudid.Store;

namespace VovUzorudid.Frostbell;

/// <summary>Gifts from the game's makers that are waiting on the server for the player's account.</summary>
public static class FrostbellHelper
{
    private const string Origin = "frostbell";

    /// <summary>Storage key for gifts that were claimed on the server, but whose confirmation may have been lost.</summary>
    private static string ClaimedKey => $"CLAIMED_{EarlierClaimedKey}";

    // Storage key in early versions. Its value was part of the saved game, where another device's game could overwrite it.
    private static string EarlierClaimedKey => $"FROSTBELL_CLAIMED_{HeliosHelper.UserId}";

    /// <summary>Returns the waiting gifts. Null if the server doesn't answer.</summary>
    public static async Task<IReadOnlyList<ItemInfo>?> LoadItems() =>
        HeliosHelper.IsReady && await Backend.LoadItems(HeliosHelper.SessionKey) is { result: Success, items: { } items }
            ? [.. items.OfType<ItemInfo>()]
            : null;

    /// <summary>Removes a gift from the server's list. The caller has to give it to the player.</summary>
    public static async Task<bool> ReceiveItem(string itemId) =>
        HeliosHelper.IsReady && await Backend.ReceiveItems(HeliosHelper.SessionKey, new(itemId)) is { result: Success };

    /// <summary>Removes several gifts from the server's list: all of them or none. The caller has to give them to the player.</summary>
    public static async Task<bool> ReceiveMultipleItems(params IReadOnlyList<string> itemIds) =>
        HeliosHelper.IsReady && await Backend.ReceiveMultipleItems(HeliosHelper.SessionKey, new(itemIds)) is { result: Success };

    /// <summary>Offers the waiting gifts to the player, who receives them once the server has removed them from its list.</summary>
    public static async Task<DefaultReceiveItemsResult> ShowDefaultReceiveItemsPopup()
    {
        if (!await HeliosHelper.WaitReady() || await LoadItems() is not { } items) return DefaultReceiveItemsResult.LoadItemFail;
        BookClaimed(items);
        var gifts = Read(items);
        if (gifts.Count == 0) return DefaultReceiveItemsResult.Empty;

        var names = string.Join('\n', gifts.Values.Select(gift => $"{gift.itemName} x {gift.itemCount}"));
        if (!await new Present("Receive Items", "", "Receive", names, [.. gifts.Keys.SelectMany(gift => gift.Rewards)]).Offer())
            return DefaultReceiveItemsResult.UserCancelled;
        return await Receive(gifts) ? DefaultReceiveItemsResult.Success : DefaultReceiveItemsResult.ReceiveItemFail;
    }

    /// <summary>Gives the player the claimed gifts whose confirmation was lost. These are the ones that the server no longer lists.</summary>
    private static void BookClaimed(IReadOnlyList<ItemInfo> items)
    {
        if ((SerializeHelper.LoadJson<ItemInfo[]>(ClaimedKey) ?? SerializeHelper.LoadJson<ItemInfo[]>(EarlierClaimedKey)) is not { } claimed) return;
        Preferences.Current.DeleteKey(ClaimedKey);
        Preferences.Current.DeleteKey(EarlierClaimedKey);
        ServerGrant.Book(Read(claimed.ExceptBy(items.Select(item => item._id), gift => gift._id)).Keys, Origin);
    }

    private static async Task<bool> Receive(Dictionary<ServerGrant, ItemInfo> gifts)
    {
        SerializeHelper.SaveJson(ClaimedKey, gifts.Values);
        if (!Wallet.Save()) return false; // the list of gifts has to be on the disk first, or a crash could lose them
        var answer = await Backend.ReceiveMultipleItems(HeliosHelper.SessionKey, new([.. gifts.Values.Select(gift => gift._id!)]));
        if (answer?.result is not (Success or Failure)) return false; // keeps the stored list: the server may have removed the gifts nevertheless
        Preferences.Current.DeleteKey(ClaimedKey);
        ServerGrant.Book(answer.result == Success ? gifts.Keys : [], Origin);
        return answer.result == Success;
    }

    /// <summary>Returns the valid gifts that the player doesn't have yet.</summary>
    private static Dictionary<ServerGrant, ItemInfo> Read(IEnumerable<ItemInfo> items)
    {
        var gifts = new Dictionary<ServerGrant, ItemInfo>();
        foreach (var item in items)
            if (item._id is { Length: > 0 } id && ServerGrant.Read($"FROSTBELL_{id}", item.type, item.itemId, item.itemCount) is { IsBooked: false } gift)
                gifts.Add(gift, item);
        return gifts;
    }
}
