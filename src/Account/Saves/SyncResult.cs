namespace VovUzorudid.Mirrorleaf;

public enum SyncResult
{
    Success,
    Fail,

    /// <summary>The player isn't signed in.</summary>
    NotAllowed,
}
