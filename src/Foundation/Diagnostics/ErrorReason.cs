namespace VovUzorudid.Diagnostics;

/// <summary>How an operation ended: well, or why not.</summary>
public readonly record struct ErrorReason(bool IsOk, string Reason)
{
    public static readonly ErrorReason Ok = new(true, "");
}
