using VelModule.Network;

namespace VelModule.ContentBundleManager;

/// <summary>A place on the internet, where the files lie as they would in a folder.</summary>
/// <param name="address">Above them.</param>
public sealed class WebStorage(string address) : IStorage
{
    public Task<Stream?> OpenAsync(string path, CancellationToken cancellationToken) =>
        WebRequestHelper.Open($"{address.TrimEnd('/')}/{path}", cancellationToken);
}
