namespace VelModule.CommonLog;

/// <summary>Until disposed, everything that the player gains and spends is logged under one ID. Nested transactions share the outer ID.</summary>
public sealed class TallymanTransactionLogger : IDisposable
{
    private readonly TallymanTransactionLogger? _outer = Current.Transaction;

    /// <param name="earned">Status with which gains are logged. Null for the status of the outer transaction.</param>
    public TallymanTransactionLogger(TallymanStatus? earned = null)
    {
        TransactionId = _outer?.TransactionId ?? Guid.NewGuid().ToString();
        Earned = earned ?? _outer?.Earned ?? TallymanStatus.EARN;
        Current.Transaction = this;
    }

    internal string TransactionId { get; }

    internal TallymanStatus Earned { get; }

    private static State Current => GameLoop.Current.GetSingleton<State>();

    public void Dispose() => Current.Transaction = _outer;

    private sealed class State
    {
        public TallymanTransactionLogger? Transaction { get; set; }
    }
}
