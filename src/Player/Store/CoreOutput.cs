namespace VovUzorudid.Store;

/// <summary>Result of a request to the payment store.</summary>
public record CoreOutput(Reason Reason)
{
    public bool Ok => Reason == Reason.None;
}

public sealed record InitializationOutput(Reason Reason) : CoreOutput(Reason);

/// <summary>Result of a purchase. If it is successful, the player already has the goods.</summary>
public sealed record PurchaseOutput(Reason Reason) : CoreOutput(Reason)
{
    /// <summary>The store's ID of the payment. Empty if nothing was paid.</summary>
    public string TransactionId { get; init; } = "";

    /// <summary>The store's own error message. Empty if there is none.</summary>
    public string DetailReason { get; init; } = "";
}
