/*
 * Answers at once without any I/O. Because InitializeAsync gives false,
 * ContentBundleHelper.InitializeAsync returns null before it asks for versions or files, and the
 * game keeps its local content.
 */
namespace VelModule.ContentBundleManager;

/// <summary>Empty storage, for a game without downloads.</summary>
public sealed class DummyStorage : IStorage
{
    public Task<bool> InitializeAsync(CancellationToken cancellationToken) => Task.FromResult(false);

    public Task<bool> DownloadFileAsync(string path, string savePath, TimeSpan timeout, Action<DownloadInfo>? progressHandler = null) => Task.FromResult(false);

    public string GetStorageBucketName() => "";

    public Task UploadFile(string remoteFilePath, string localFilePath, string contentType = "") => Task.CompletedTask;
}
