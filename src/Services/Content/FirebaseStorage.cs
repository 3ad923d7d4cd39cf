using VelModule.Network;

namespace VelModule.ContentBundleManager;

/// <summary>Firebase storage bucket with public access.</summary>
public sealed class FirebaseStorage(string bucket) : StreamStorage
{
    private string Objects => $"https://firebasestorage.googleapis.com/v0/b/{bucket}/o";

    public override string GetStorageBucketName() => bucket;

    /// <summary>Always true: the first download shows whether the bucket can be reached.</summary>
    public override Task<bool> InitializeAsync(CancellationToken cancellationToken) => Task.FromResult(true);

    public override Task UploadFile(string remoteFilePath, string localFilePath, string contentType = "") =>
        WebRequestHelper.Send(HttpMethod.Post, $"{Objects}?name={Uri.EscapeDataString(remoteFilePath)}", localFilePath, contentType);

    protected override Task<(Stream Source, long Length)?> OpenAsync(string path, CancellationToken cancellationToken) =>
        WebRequestHelper.Open($"{Objects}/{Uri.EscapeDataString(path)}?alt=media", cancellationToken);
}
