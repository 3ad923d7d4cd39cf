using VovUzorudid.Diagnostics;

namespace VelModule.ContentBundleManager;

/// <summary>Storage that is read as a stream. A download may be slow, but is canceled when no data arrives for too long.</summary>
public abstract class StreamStorage : IStorage
{
    private const int BufferSize = 1 << 16;

    public abstract Task<bool> InitializeAsync(CancellationToken cancellationToken);

    public abstract string GetStorageBucketName();

    public abstract Task UploadFile(string remoteFilePath, string localFilePath, string contentType = "");

    public async Task<bool> DownloadFileAsync(string path, string savePath, TimeSpan timeout, Action<DownloadInfo>? progressHandler = null)
    {
        using var timer = new CancellationTokenSource(timeout); // the timeout starts again whenever data arrives
        try
        {
            if (await OpenAsync(path, timer.Token) is not var (source, length)) return false;
            using (source)
            {
                Directory.CreateDirectory(Path.GetDirectoryName(savePath)!);
                using var target = File.Create(savePath);
                var buffer = new byte[BufferSize];
                while (await source.ReadAsync(buffer, timer.Token).AsTask().WaitAsync(timer.Token) is > 0 and var count)
                {
                    target.Write(buffer, 0, count);
                    progressHandler?.Invoke(new(target.Length, length));
                    timer.CancelAfter(timeout);
                }
                return true;
            }
        }
        catch (Exception error) when (error is IOException or HttpRequestException or UnauthorizedAccessException or OperationCanceledException)
        {
            Debugger.Error($"{path} can't be downloaded: {error.Message}");
            return false;
        }
    }

    /// <returns>Null if the file is missing. Length is 0 if unknown.</returns>
    protected abstract Task<(Stream Source, long Length)?> OpenAsync(string path, CancellationToken cancellationToken);
}
