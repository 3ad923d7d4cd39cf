using VelModule.Network;

namespace VelModule.ContentBundleManager;

/// <summary>A place on the internet, where the files lie as they would in a folder.</summary>
/// <param name="address">The address above all its files.</param>
public sealed class WebStorage(string address) : StreamStorage
{
    public override string GetStorageBucketName() => address;

    /// <summary>The first file tells.</summary>
    public override Task<bool> InitializeAsync(CancellationToken cancellationToken) => Task.FromResult(true);

    public override Task UploadFile(string remoteFilePath, string localFilePath, string contentType = "") =>
        WebRequestHelper.Send(HttpMethod.Put, UrlOf(remoteFilePath), localFilePath, contentType);

    protected override Task<(Stream Source, long Length)?> OpenAsync(string path, CancellationToken cancellationToken) =>
        WebRequestHelper.Open(UrlOf(path), cancellationToken);

    private string UrlOf(string path) => $"{address.TrimEnd('/')}/{path.Replace('|', '/')}";
}
