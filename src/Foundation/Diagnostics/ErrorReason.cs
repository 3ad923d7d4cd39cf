namespace VovUzorudid.Diagnostics;

/// <summary>How an operation ended: well, or why not.</summary>
public readonly record struct ErrorReason(bool isOk, string reason)
{
    public static readonly ErrorReason Ok = new(true, "");
}
