/*
 * Passes values through a temporary local file, because the storage transfers files and not text.
 * A read deserializes the file only after a successful download and otherwise gives the default
 * value.
 */
using Utility;

namespace VelModule.ContentBundleManager;

/// <summary>Database whose values are JSON files in a storage, at the same paths as in Firebase.</summary>
public sealed class FirebaseDatabase(IStorage storage) : IDatabase
{
    public async Task<T?> GetValueAsync<T>(string key, TimeSpan timeout)
    {
        using var file = new TemporaryFile();
        return await storage.DownloadFileAsync(PathOf(key), file.Path, timeout)
            ? SerializeHelper.Deserialize<T>(await File.ReadAllTextAsync(file.Path))
            : default;
    }

    public async Task SetValueAsyncEditorOnly<T>(string key, T data)
    {
        using var file = new TemporaryFile();
        await File.WriteAllTextAsync(file.Path, SerializeHelper.Serialize(data));
        await storage.UploadFile(PathOf(key), file.Path, "application/json");
    }

    /// <summary>
    /// The key "version_data/x" becomes "storage_metadata/version_data/x.json"; reads and writes
    /// share this mapping.
    /// </summary>
    private static string PathOf(string key) => $"storage_metadata/{key}.json";

    private sealed class TemporaryFile : IDisposable
    {
        /// <summary>
        /// GetTempFileName creates an empty file right away, so each instance needs a using, which
        /// deletes it even after an exception.
        /// </summary>
        public string Path { get; } = System.IO.Path.GetTempFileName();

        public void Dispose() => File.Delete(Path);
    }
}
