using Coppermere.Content;

namespace VelModule.Utility;

/// <summary>The one T that ships with the game, as JSON. While there is none, every look tries again.</summary>
public abstract class SingletonAssetBase<T> where T : SingletonAssetBase<T>, new()
{
    private static T? _instance;

    public static T? Instance => _instance ?? Load();

    public static T? Load()
    {
        if (!new JsonTextAssetLoader<T?>(new T().GetPathUnderResourcesFolder(), null).TryLoad(out var asset)) return _instance;
        _instance = asset;
        asset?.OnInitialize();
        return _instance;
    }

    protected virtual void OnInitialize() { }

    /// <summary>Without its extension.</summary>
    protected abstract string GetPathUnderResourcesFolder();
}
