using VelModule.Network;

namespace VelModule.ContentBundleManager;

/// <summary>A bucket of Firebase, as far as everybody may use it.</summary>
/// <param name="bucket">Its name.</param>
public sealed class FirebaseStorage(string bucket) : StreamStorage
{
    private string Objects => $"https://firebasestorage.googleapis.com/v0/b/{bucket}/o";

    public override string GetStorageBucketName() => bucket;

    /// <summary>The first file tells.</summary>
    public override Task<bool> InitializeAsync(CancellationToken cancellationToken) => Task.FromResult(true);

    public override Task UploadFile(string remoteFilePath, string localFilePath, string contentType = "") =>
        WebRequestHelper.Send(HttpMethod.Post, $"{Objects}?name={Uri.EscapeDataString(remoteFilePath)}", localFilePath, contentType);

    protected override Task<(Stream Source, long Length)?> OpenAsync(string path, CancellationToken cancellationToken) =>
        WebRequestHelper.Open($"{Objects}/{Uri.EscapeDataString(path)}?alt=media", cancellationToken);
}
