namespace VovUzorudid.Frostbell;

// Requests to the gift server and its responses. Members are named as in the protocol.

/// <param name="type">"shop" for an article of the shop, "inventory" for a single item.</param>
public sealed record ItemInfo(string? _id, string? type, string? itemId, string? itemName, int itemCount);

public sealed record LoadItemsResult(string? result, string? reason, IReadOnlyList<ItemInfo>? items);

public sealed record ReceiveItemsParam(string itemId);

public sealed record ReceiveItemsResult(string? result, string? reason);

public sealed record ReceiveMultipleItemsParam(IReadOnlyList<string> itemIds);

public sealed record ReceiveMultipleItemsResult(string? result, string? reason);
