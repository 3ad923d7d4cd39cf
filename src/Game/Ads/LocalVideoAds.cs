using Coppermere.Storage;
using Tarnwick;
using Tarnwick.Promotion;

namespace Custom;

/// <summary>
/// Shows the game's own films instead of adverts. They are always available and track nobody. Testers can order the networks "off",
/// "slow" or "broken" to see what players see without adverts.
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
        "broken" => throw new IOException("The advert network is set to \"broken\"."),
        _ => Task.FromResult<IAd?>(new Show(this, order.AdType == AdType.VIDEO ? "gift" : null)),
    };

    /// <summary>Does nothing: the films use the sounds of the game.</summary>
    public void SetAdsMuted(bool muted) { }

    /// <summary>Plays the films in turn. Stores the position only if the player has agreed to personal adverts.</summary>
    private Video Choose()
    {
        if (Platform.IsTargetingAdsAgreed) _next = Preferences.Current.GetInt(NextKey, _next);
        var film = Video.All[_next % Video.All.Count];
        _next++;
        if (Platform.IsTargetingAdsAgreed) Preferences.Current.SetInt(NextKey, _next);
        return film;
    }

    private sealed class Show(LocalVideoAds films, string? prize) : IAd
    {
        public string Network => "films";

        public float Revenue => 0;

        async Task<bool> IAd.Show(CancellationToken stop)
        {
            var screen = new VideoScreen(films.Choose(), prize);
            World.Current.Scenes.Persistent.Root.Add(screen);
            using var end = stop.Register(screen.OnEscape);
            return await screen.Ended;
        }
    }
}
