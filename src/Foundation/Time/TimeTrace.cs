namespace VelModule.Utility;

/// <summary>A moment in milliseconds since the start and since the trace before.</summary>
public readonly record struct TimeTrace(long TotalTime, long ElapsedTime, string Message);
