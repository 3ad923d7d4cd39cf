namespace VelModule.TeamRef;

/// <summary>What came of a change.</summary>
/// <param name="IsSuccess">The value has been changed.</param>
/// <param name="IsAborted">Whoever asked for the change didn't want it any more when he saw the value, or the database has refused it.</param>
/// <param name="Snapshot">The value as it was left. Null if the database has never answered.</param>
public readonly record struct TransactionCheckResult(bool IsSuccess, bool IsAborted, DataSnapshot? Snapshot);
