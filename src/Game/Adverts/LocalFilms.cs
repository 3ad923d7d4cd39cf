using Coppermere.Storage;
using Tarnwick;
using Tarnwick.Promotion;

namespace Custom;

/// <summary>The game's own films stand in for those of advertisers: always there, and nobody is counted.</summary>
public sealed class LocalFilms : IAdUnit
{
    private const string NextKey = "NEXT_FILM";

    private int _next = Random.Shared.Next(Film.All.Count);

    public LocalFilms() => Platform.OnChangeConsentAgree += (_, _) =>
    {
        if (!Platform.IsTargetingAdsAgreed) Preferences.Current.DeleteKey(NextKey);
    };

    public bool IsLoaded => true;

    public async Task<bool> Show(AdType type, CancellationToken stop)
    {
        var screen = new FilmScreen(Choose(), type == AdType.VIDEO ? "gift" : null);
        World.Current.Scenes.Lasting.Root.Add(screen);
        using var end = stop.Register(screen.OnEscape);
        return await screen.Ended;
    }

    /// <summary>One after another. Where that ended is kept for the next day only for who allows it.</summary>
    private Film Choose()
    {
        if (Platform.IsTargetingAdsAgreed) _next = Preferences.Current.GetInt(NextKey, _next);
        var film = Film.All[_next % Film.All.Count];
        _next++;
        if (Platform.IsTargetingAdsAgreed) Preferences.Current.SetInt(NextKey, _next);
        return film;
    }
}
