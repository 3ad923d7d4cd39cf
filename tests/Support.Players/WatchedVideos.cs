using Coppermere.Player;

namespace Coppermere.Support;

/// <summary>Video ads that count as watched to the end immediately.</summary>
public sealed class WatchedVideos : IVideoAds
{
    public bool IsReady => true;

    public Task<bool> Show(string zone) => Task.FromResult(true);
}
