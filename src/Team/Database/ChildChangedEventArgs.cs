namespace VelModule.TeamRef;

/// <param name="Snapshot">The child as it is now; if it has gone, as it was.</param>
public sealed record ChildChangedEventArgs(DataSnapshot? Snapshot);
