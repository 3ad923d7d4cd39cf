namespace VelModule.ContentBundleManager;

/// <summary>Where newer bundles come from.</summary>
public interface IStorage
{
    /// <summary>Null if there is no such file.</summary>
    Task<Stream?> OpenAsync(string path, CancellationToken cancellationToken);
}
