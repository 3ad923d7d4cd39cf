namespace VovUzorudid.Mirrorleaf;

/// <summary>Why the server rejects an upload.</summary>
public enum UploadFailReason
{
    /// <summary>Another device has claimed uploads since.</summary>
    SessionExpired,
    ServerUpdateFail,
    NeedUpdateClient,
    NeedHelpContact,
    Unknown,
}
