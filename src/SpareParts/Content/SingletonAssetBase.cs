using Coppermere.Loop;

namespace VelModule.Utility;

/// <summary>The only instance of an asset that ships with the game as JSON. While it is missing, every access tries to load it again.</summary>
public abstract class SingletonAssetBase<T> where T : SingletonAssetBase<T>, new()
{
    public static T? Instance => GameLoop.Current.GetSingleton<Holder>().Asset ?? Load();

    public static T? Load()
    {
        if (new JsonTextAssetLoader<T?>(new T().GetPathUnderResourcesFolder(), null).TryLoad(out var asset))
        {
            GameLoop.Current.GetSingleton<Holder>().Asset = asset;
            asset?.OnInitialize();
        }

        return GameLoop.Current.GetSingleton<Holder>().Asset;
    }

    protected virtual void OnInitialize() { }

    /// <summary>Returns the path of the asset's JSON file in the game's resources, without extension.</summary>
    protected abstract string GetPathUnderResourcesFolder();

    private sealed class Holder
    {
        public T? Asset { get; set; }
    }
}
