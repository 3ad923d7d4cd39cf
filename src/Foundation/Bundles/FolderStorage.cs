namespace VelModule.ContentBundleManager;

/// <summary>
/// A folder on this machine or in its network, which may take its time: nobody waits for it longer than he wants. Names with a "|" are
/// folders there, as not every system can write them.
/// </summary>
public sealed class FolderStorage(string folder) : StreamStorage
{
    public override string GetStorageBucketName() => folder;

    public override Task<bool> InitializeAsync(CancellationToken cancellationToken) =>
        Task.Run(() => Directory.Exists(folder), cancellationToken).WaitAsync(cancellationToken);

    /// <summary>Nobody finds half a file there, and all who see the folder can read it: the file from here may be for its owner only.</summary>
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
