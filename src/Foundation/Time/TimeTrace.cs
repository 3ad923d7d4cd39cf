namespace VelModule.Utility;

/// <summary>Checkpoint, in milliseconds since the start and since the previous checkpoint.</summary>
public readonly record struct TimeTrace(long TotalTime, long ElapsedTime, string Message);
