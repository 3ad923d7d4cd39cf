namespace VelModule.ContentBundleManager;

/// <summary>
/// Storage in a local or network folder. Calls can be canceled even while a slow network drive blocks. A "|" in a path becomes
/// "/", because Windows doesn't allow it in file names.
/// </summary>
public sealed class FolderStorage(string folder) : StreamStorage
{
    public override string GetStorageBucketName() => folder;

    public override Task<bool> InitializeAsync(CancellationToken cancellationToken) =>
        Task.Run(() => Directory.Exists(folder), cancellationToken).WaitAsync(cancellationToken);

    /// <summary>
    /// Copies to a temporary name first, so that readers never see half a file. The copy gets the folder's default permissions,
    /// because the original may be readable by its owner only.
    /// </summary>
    public override Task UploadFile(string remoteFilePath, string localFilePath, string contentType = "") => Task.Run(() =>
    {
        var file = FileOf(remoteFilePath);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using (var source = File.OpenRead(localFilePath))
        using (var target = File.Create(file + ".part")) source.CopyTo(target);
        File.Move(file + ".part", file, overwrite: true);
    });

    protected override Task<(Stream Source, long Length)?> OpenAsync(string path, CancellationToken cancellationToken)
    {
        var file = FileOf(path);
        return Task.Run<(Stream, long)?>(() => File.Exists(file) ? (File.OpenRead(file), new FileInfo(file).Length) : null, cancellationToken)
            .WaitAsync(cancellationToken);
    }

    private string FileOf(string path) => Path.Combine(folder, path.Replace('|', '/'));
}
