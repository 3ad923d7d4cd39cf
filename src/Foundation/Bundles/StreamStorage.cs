using VovUzorudid.Diagnostics;

namespace VelModule.ContentBundleManager;

/// <summary>A storage whose files can be read as they come. A slow one may take as long as it likes, but a silent one is given up.</summary>
public abstract class StreamStorage : IStorage
{
    private const int PieceSize = 1 << 16;

    public abstract Task<bool> InitializeAsync(CancellationToken cancellationToken);

    public abstract string GetStorageBucketName();

    public abstract Task UploadFile(string remoteFilePath, string localFilePath, string contentType = "");

    public async Task<bool> DownloadFileAsync(string path, string savePath, TimeSpan timeout, Action<DownloadInfo>? progressHandler = null)
    {
        using var silence = new CancellationTokenSource(timeout); // counts anew with each piece that comes
        try
        {
            if (await OpenAsync(path, silence.Token) is not var (source, length)) return false;
            using (source)
            {
                Directory.CreateDirectory(Path.GetDirectoryName(savePath)!);
                using var target = File.Create(savePath);
                var piece = new byte[PieceSize];
                while (await source.ReadAsync(piece, silence.Token).AsTask().WaitAsync(silence.Token) is > 0 and var count)
                {
                    target.Write(piece, 0, count);
                    progressHandler?.Invoke(new(target.Length, length));
                    silence.CancelAfter(timeout);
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

    /// <returns>Null if there is no such file. Its length is 0 if nobody tells.</returns>
    protected abstract Task<(Stream Source, long Length)?> OpenAsync(string path, CancellationToken cancellationToken);
}
