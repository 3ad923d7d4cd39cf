namespace VovUzorudid.Store;

/// <summary>Understands what payment stores say.</summary>
public static class IapUtils
{
    /// <param name="str">The name of a reason, in small or capital letters.</param>
    public static Reason Str2Reason(string str) => Enum.TryParse<Reason>(str, ignoreCase: true, out var reason) && Enum.IsDefined(reason) ? reason : Reason.Unknown;
}
