using Coppermere.Player;

namespace Coppermere.Support;

/// <summary>A player who watches each film to its end, at once.</summary>
public sealed class SeenFilms : IVideoAds
{
    public bool IsReady => true;

    public Task<bool> Show(string zone) => Task.FromResult(true);
}
