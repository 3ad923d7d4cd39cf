namespace VovUzorudid.Frostbell;

// What the server of gifts is told, and what it answers. Members are called as they are on the wire.

/// <param name="_id">The id of the gift.</param>
/// <param name="type">"shop" for an article of the store, "inventory" for a thing.</param>
/// <param name="itemId">The id of the article or thing.</param>
/// <param name="itemName">What the player reads.</param>
/// <param name="itemCount">How many.</param>
public sealed record ItemInfo(string? _id, string? type, string? itemId, string? itemName, int itemCount);

public sealed record LoadItemsResult(string? result, string? reason, IReadOnlyList<ItemInfo>? items);

public sealed record ReceiveItemsParam(string itemId);

public sealed record ReceiveItemsResult(string? result, string? reason);

public sealed record ReceiveMultipleItemsParam(IReadOnlyList<string> itemIds);

public sealed record ReceiveMultipleItemsResult(string? result, string? reason);
