using Coppermere.Storage;
using Tarnwick;
using Tarnwick.Promotion;

namespace Custom;

/// <summary>
/// The game's own films stand in for those of advertisers: always there, and nobody is counted. With "off", "slow" or "broken" as the network that is
/// ordered, one sees what players see without them.
/// </summary>
public sealed class LocalFilms : IMediationHelper
{
    private const string NextKey = "NEXT_FILM";

    private int _next = Random.Shared.Next(Film.All.Count);

    public LocalFilms() => Platform.OnChangeConsentAgree += (_, _) =>
    {
        if (!Platform.IsTargetingAdsAgreed) Preferences.Current.DeleteKey(NextKey);
    };

    public Task<IAdvert?> Load(Order order, bool isPersonal) => order.AdNetwork switch
    {
        "off" => Task.FromResult<IAdvert?>(null),
        "slow" => new TaskCompletionSource<IAdvert?>().Task,
        "broken" => throw new IOException("No film comes from there."),
        _ => Task.FromResult<IAdvert?>(new Show(this, order.AdType == AdType.VIDEO ? "gift" : null)),
    };

    /// <summary>Their sounds are the game's own.</summary>
    public void SetAdsMuted(bool muted) { }

    /// <summary>One after another. Where that ended is kept for the next day only for who allows it.</summary>
    private Film Choose()
    {
        if (Platform.IsTargetingAdsAgreed) _next = Preferences.Current.GetInt(NextKey, _next);
        var film = Film.All[_next % Film.All.Count];
        _next++;
        if (Platform.IsTargetingAdsAgreed) Preferences.Current.SetInt(NextKey, _next);
        return film;
    }

    private sealed class Show(LocalFilms films, string? prize) : IAdvert
    {
        public string Network => "films";

        public float Revenue => 0;

        async Task<bool> IAdvert.Show(CancellationToken stop)
        {
            var screen = new FilmScreen(films.Choose(), prize);
            World.Current.Scenes.Lasting.Root.Add(screen);
            using var end = stop.Register(screen.OnEscape);
            return await screen.Ended;
        }
    }
}
