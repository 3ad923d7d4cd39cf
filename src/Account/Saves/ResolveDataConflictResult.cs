namespace VovUzorudid.Mirrorleaf;

public enum ResolveDataConflictResult
{
    /// <summary>The player wasn't asked, or closed the question without choosing.</summary>
    None,
    SelectClient,
    SelectServer,
    Error,
}
