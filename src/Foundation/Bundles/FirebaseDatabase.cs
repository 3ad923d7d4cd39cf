using Utility;

namespace VelModule.ContentBundleManager;

/// <summary>Values by their paths, as Firebase has them on its pages. A folder with such files is as good.</summary>
/// <param name="storage">Has the pages.</param>
public sealed class FirebaseDatabase(IStorage storage) : IDatabase
{
    public async Task<T?> GetValueAsync<T>(string key, TimeSpan timeout)
    {
        using var file = new PassingFile();
        return await storage.DownloadFileAsync(PathOf(key), file.Path, timeout)
            ? SerializeHelper.Deserialize<T>(await File.ReadAllTextAsync(file.Path))
            : default;
    }

    public async Task SetValueAsyncEditorOnly<T>(string key, T data)
    {
        using var file = new PassingFile();
        await File.WriteAllTextAsync(file.Path, SerializeHelper.Serialize(data));
        await storage.UploadFile(PathOf(key), file.Path, "application/json");
    }

    private static string PathOf(string key) => $"storage_metadata/{key}.json";

    private sealed class PassingFile : IDisposable
    {
        public string Path { get; } = System.IO.Path.GetTempFileName();

        public void Dispose() => File.Delete(Path);
    }
}
