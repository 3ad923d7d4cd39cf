namespace VelModule.CommonLog;

/// <summary>One operation: until it ends, all that is gained and spent is told under one number. One inside another belongs to that.</summary>
public sealed class TallymanTransactionLogger : IDisposable
{
    private readonly TallymanTransactionLogger? _outer = Here.Current;

    /// <param name="earned">How the player has come to what it brings; as the outer one says if null.</param>
    public TallymanTransactionLogger(TallymanStatus? earned = null)
    {
        TransactionId = _outer?.TransactionId ?? Guid.NewGuid().ToString();
        Earned = earned ?? _outer?.Earned ?? TallymanStatus.EARN;
        Here.Current = this;
    }

    internal string TransactionId { get; }

    internal TallymanStatus Earned { get; }

    private static State Here => GameLoop.Current.The<State>();

    public void Dispose() => Here.Current = _outer;

    private sealed class State
    {
        public TallymanTransactionLogger? Current { get; set; }
    }
}
