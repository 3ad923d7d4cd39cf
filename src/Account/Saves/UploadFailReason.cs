namespace VovUzorudid.Mirrorleaf;

/// <summary>Why the server rejects an upload.</summary>
public enum UploadFailReason
{
    /// <summary>Another device has claimed the right to upload since this one did.</summary>
    SessionExpired,
    ServerUpdateFail,
    NeedUpdateClient,
    NeedHelpContact,
    Unknown,
}
