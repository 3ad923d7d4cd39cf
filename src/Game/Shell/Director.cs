using Tarnwick;
using Utility;

namespace Custom;

/// <summary>Starts what the game needs, in its order.</summary>
public sealed class Director : SingletonComponent<Director>
{
    /// <summary>What the pages need is there.</summary>
    public bool IsDirectorInitialized { get; private set; }

    public async Task Initialize()
    {
        await Platform.InitAsync();
        LocalTimerManager.Initialize().Forget();
        IsDirectorInitialized = true;
    }
}
