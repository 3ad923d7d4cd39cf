namespace VovUzorudid.Diagnostics;

/// <summary>Result of an operation, with the reason if it failed.</summary>
public readonly record struct ErrorReason(bool IsOk, string Reason)
{
    public static readonly ErrorReason Ok = new(true, "");
}
