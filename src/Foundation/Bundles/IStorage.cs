namespace VelModule.ContentBundleManager;

/// <summary>Where newer bundles come from, and where their makers put them. What goes wrong there is told in the log.</summary>
public interface IStorage
{
    /// <summary>False if nothing can be had from there.</summary>
    Task<bool> InitializeAsync(CancellationToken cancellationToken);

    /// <summary>False if there is no such file, or not all of it has come.</summary>
    /// <param name="path">The path of the file there.</param>
    /// <param name="savePath">The file goes there on this computer.</param>
    /// <param name="timeout">How long nothing may come.</param>
    /// <param name="progressHandler">Told whenever something has come.</param>
    Task<bool> DownloadFileAsync(string path, string savePath, TimeSpan timeout, Action<DownloadInfo>? progressHandler = null);

    /// <summary>What people call the place.</summary>
    string GetStorageBucketName();

    /// <summary>Whoever calls hears what goes wrong.</summary>
    /// <param name="remoteFilePath">The path of the file there.</param>
    /// <param name="localFilePath">The file on this computer.</param>
    /// <param name="contentType">What it holds, such as "application/json", for places that tell it to browsers. Empty: they may guess.</param>
    Task UploadFile(string remoteFilePath, string localFilePath, string contentType = "");
}
