namespace VovUzorudid.Mirrorleaf;

public enum SyncResult
{
    Success,
    Fail,

    /// <summary>The player has to sign in first.</summary>
    NotAllowed,
}
