namespace VelModule.ContentBundleManager;

/// <summary>Values that tell which versions of the bundles there are.</summary>
public interface IDatabase
{
    /// <summary>Nothing if it isn't there, is damaged, or doesn't come.</summary>
    Task<T?> GetValueAsync<T>(string key, TimeSpan timeout);

    /// <summary>Only those who make the game call it.</summary>
    Task SetValueAsyncEditorOnly<T>(string key, T data);
}
