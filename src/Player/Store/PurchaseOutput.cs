namespace VovUzorudid.Store;

/// <summary>How a purchase ended. When it is ok, the player has the goods.</summary>
public readonly record struct PurchaseOutput(Reason Reason)
{
    public bool Ok => Reason == Reason.None;
}
