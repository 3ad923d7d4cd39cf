namespace VovUzorudid.Store;

/// <summary>How something has ended for which the payment store was asked.</summary>
public record CoreOutput(Reason Reason)
{
    public bool Ok => Reason == Reason.None;
}

/// <summary>Whether the store is there.</summary>
public sealed record InitializationOutput(Reason Reason) : CoreOutput(Reason);

/// <summary>How a purchase ended. When it is ok, the player has the goods.</summary>
public sealed record PurchaseOutput(Reason Reason) : CoreOutput(Reason)
{
    /// <summary>The store's number for it. Empty when nothing was paid.</summary>
    public string TransactionId { get; init; } = "";

    /// <summary>What the store has said, if it has failed in a way of its own.</summary>
    public string DetailReason { get; init; } = "";
}
