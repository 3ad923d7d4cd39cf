namespace VelModule.ContentBundleManager;

/// <summary>A folder on this machine or in its network, which may take its time: nobody waits for it longer than he wants.</summary>
public sealed class FolderStorage(string folder) : IStorage
{
    public Task<Stream?> OpenAsync(string path, CancellationToken cancellationToken)
    {
        var file = Path.Combine(folder, path);
        return Task.Run<Stream?>(() => File.Exists(file) ? File.OpenRead(file) : null, cancellationToken).WaitAsync(cancellationToken);
    }
}
