namespace VelModule.CommonLog;

/// <summary>Until it is disposed, everything that is gained and spent is logged under one ID. Nested ones share the outer ID.</summary>
public sealed class TallymanTransactionLogger : IDisposable
{
    private readonly TallymanTransactionLogger? _outer = Here.Current;

    /// <param name="earned">How the player earns what is gained. Null for the status of the outer transaction.</param>
    public TallymanTransactionLogger(TallymanStatus? earned = null)
    {
        TransactionId = _outer?.TransactionId ?? Guid.NewGuid().ToString();
        Earned = earned ?? _outer?.Earned ?? TallymanStatus.EARN;
        Here.Current = this;
    }

    internal string TransactionId { get; }

    internal TallymanStatus Earned { get; }

    private static State Here => GameLoop.Current.GetSingleton<State>();

    public void Dispose() => Here.Current = _outer;

    private sealed class State
    {
        public TallymanTransactionLogger? Current { get; set; }
    }
}
