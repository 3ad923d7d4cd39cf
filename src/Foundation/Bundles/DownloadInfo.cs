/*
 * Carries a download's progress in bytes; 1,500,000 of 3,000,000 prints as 1.50/3.00 MB in
 * English.
 */
namespace VelModule.ContentBundleManager;

/// <param name="TotalByteCount">0 if unknown.</param>
public readonly record struct DownloadInfo(long BytesTransferred, long TotalByteCount)
{
    public override string ToString() => $"{BytesTransferred / 1e6:0.00}/{TotalByteCount / 1e6:0.00} MB";
}
