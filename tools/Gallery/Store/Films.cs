using Coppermere.Player;

namespace Coppermere.Gallery.Store;

/// <summary>Films that are always there, and over at once.</summary>
internal sealed class Films : IVideoAds
{
    public bool IsReady => true;

    public Task<bool> Show(string zone) => Task.FromResult(true);
}
