using Coppermere.Storage;
using Tarnwick;
using Tarnwick.Promotion;

namespace Custom;

/// <summary>
/// Shows the game's own videos instead of ads from a network. They are always available and track nobody. Testers can name the
/// network "off", "slow" or "broken" in the configuration, to see the game without ads.
/// </summary>
public sealed class LocalVideoAds : IMediationHelper
{
    private const string NextKey = "NEXT_FILM";

    private int _next = Random.Shared.Next(Video.All.Count);

    public LocalVideoAds() => Platform.OnChangeConsentAgree += (_, _) =>
    {
        if (!Platform.IsTargetingAdsAgreed) Preferences.Current.DeleteKey(NextKey);
    };

    public Task<IAd?> Load(Order order, bool isPersonal) => order.AdNetwork switch
    {
        "off" => Task.FromResult<IAd?>(null),
        "slow" => new TaskCompletionSource<IAd?>().Task,
        "broken" => throw new IOException("The ad network is set to \"broken\"."),
        _ => Task.FromResult<IAd?>(new LocalAd(this, order.AdType == AdType.VIDEO ? "gift" : null)),
    };

    /// <summary>Does nothing: the videos use the sounds of the game.</summary>
    public void SetAdsMuted(bool muted) { }

    /// <summary>
    /// Returns the next video, and starts again after the last one. Stores the position in the list only if the player has agreed to personal ads.
    /// </summary>
    private Video TakeNext()
    {
        if (Platform.IsTargetingAdsAgreed) _next = Preferences.Current.GetInt(NextKey, _next);
        var video = Video.All[_next % Video.All.Count];
        _next++;
        if (Platform.IsTargetingAdsAgreed) Preferences.Current.SetInt(NextKey, _next);
        return video;
    }

    private sealed class LocalAd(LocalVideoAds source, string? prize) : IAd
    {
        public string Network => "films";

        public float Revenue => 0;

        async Task<bool> IAd.Show(CancellationToken stop)
        {
            var screen = new VideoScreen(source.TakeNext(), prize);
            World.Current.Scenes.Persistent.Root.Add(screen);
            using var end = stop.Register(screen.OnEscape);
            return await screen.Ended;
        }
    }
}
