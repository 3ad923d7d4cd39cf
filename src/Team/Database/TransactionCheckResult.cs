namespace VelModule.TeamRef;

/// <summary>Result of a transaction.</summary>
/// <param name="IsSuccess">The value was changed.</param>
/// <param name="IsAborted">The callback rejected the change, or the database couldn't be reached.</param>
/// <param name="Snapshot">The value after the transaction. Null if the database couldn't be reached.</param>
public readonly record struct TransactionCheckResult(bool IsSuccess, bool IsAborted, DataSnapshot? Snapshot);
