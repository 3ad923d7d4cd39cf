using VelModule.Network;

namespace VelModule.ContentBundleManager;

/// <summary>Files on a web server, with the same paths as in a <see cref="FolderStorage"/>.</summary>
/// <param name="address">Base address of all files.</param>
public sealed class WebStorage(string address) : StreamStorage
{
    public override string GetStorageBucketName() => address;

    /// <summary>Always true: the first download shows whether the server can be reached.</summary>
    public override Task<bool> InitializeAsync(CancellationToken cancellationToken) => Task.FromResult(true);

    public override Task UploadFile(string remoteFilePath, string localFilePath, string contentType = "") =>
        WebRequestHelper.Send(HttpMethod.Put, UrlOf(remoteFilePath), localFilePath, contentType);

    protected override Task<(Stream Source, long Length)?> OpenAsync(string path, CancellationToken cancellationToken) =>
        WebRequestHelper.Open(UrlOf(path), cancellationToken);

    private string UrlOf(string path) => $"{address.TrimEnd('/')}/{path.Replace('|', '/')}";
}
