namespace VelModule.ContentBundleManager;

/// <summary>Key-value database that lists the available versions of the bundles.</summary>
public interface IDatabase
{
    /// <summary>Returns the default value if the entry is missing or damaged, or doesn't arrive in time.</summary>
    Task<T?> GetValueAsync<T>(string key, TimeSpan timeout);

    Task SetValueAsyncEditorOnly<T>(string key, T data);
}
