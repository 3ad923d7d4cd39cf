namespace VelModule.ContentBundleManager;

/// <summary>How much of a file has come.</summary>
/// <param name="BytesTransferred">So far.</param>
/// <param name="TotalByteCount">0 if nobody tells.</param>
public readonly record struct DownloadInfo(long BytesTransferred, long TotalByteCount)
{
    public override string ToString() => $"{BytesTransferred / 1e6:0.00}/{TotalByteCount / 1e6:0.00} MB";
}
