namespace VovUzorudid.Mirrorleaf;

public enum ResolveDataConflictResult
{
    /// <summary>The player wasn't asked, or hasn't chosen.</summary>
    None,
    SelectClient,
    SelectServer,
    Error,
}
