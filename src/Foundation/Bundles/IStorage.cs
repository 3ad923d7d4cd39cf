namespace VelModule.ContentBundleManager;

/// <summary>Storage from which the game downloads newer bundles, and to which developers upload them.</summary>
public interface IStorage
{
    Task<bool> InitializeAsync(CancellationToken cancellationToken);

    /// <summary>Returns false if the file is missing or the download fails. Errors are logged.</summary>
    /// <param name="path">Path in the storage.</param>
    /// <param name="savePath">Local file to write.</param>
    /// <param name="timeout">Cancels the download after this time without any data.</param>
    /// <param name="progressHandler">Called after each piece of data.</param>
    Task<bool> DownloadFileAsync(string path, string savePath, TimeSpan timeout, Action<DownloadInfo>? progressHandler = null);

    string GetStorageBucketName();

    /// <summary>Throws if the upload fails.</summary>
    /// <param name="contentType">MIME type, such as "application/json". Empty if unknown.</param>
    Task UploadFile(string remoteFilePath, string localFilePath, string contentType = "");
}
