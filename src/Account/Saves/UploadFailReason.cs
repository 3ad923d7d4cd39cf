namespace VovUzorudid.Mirrorleaf;

/// <summary>Why the server doesn't take a game.</summary>
public enum UploadFailReason
{
    /// <summary>Another device has taken over.</summary>
    SessionExpired,
    ServerUpdateFail,
    NeedUpdateClient,
    NeedHelpContact,
    Unknown,
}
