using Coppermere.Loop;

namespace VelModule.Utility;

/// <summary>
/// The only instance of an asset that ships with the game as JSON. While it is missing, every access tries to load it again.
/// </summary>
public abstract class SingletonAssetBase<T> where T : SingletonAssetBase<T>, new()
{
    public static T? Instance => GameLoop.Current.GetSingleton<Only>().Asset ?? Load();

    public static T? Load()
    {
        if (new JsonTextAssetLoader<T?>(new T().GetPathUnderResourcesFolder(), null).TryLoad(out var asset))
        {
            GameLoop.Current.GetSingleton<Only>().Asset = asset;
            asset?.OnInitialize();
        }

        return GameLoop.Current.GetSingleton<Only>().Asset;
    }

    protected virtual void OnInitialize() { }

    /// <summary>Without its extension.</summary>
    protected abstract string GetPathUnderResourcesFolder();

    private sealed class Only
    {
        public T? Asset { get; set; }
    }
}
