namespace Tarnwick.Promotion;

/// <summary>
/// An advert that leaves the game, as on phones, and may forget to say that it is over. Whoever is back in the game has seen it to
/// its end, unless he soon hears otherwise.
/// </summary>
public sealed class AdManagerVideoClosedCallbackSafeResolver(IAdvert advert) : IAdvert
{
    private const float Patience = 2; // seconds after the player's return

    public string Network => advert.Network;

    public float Revenue => advert.Revenue;

    public async Task<bool> Show(CancellationToken stop)
    {
        var (app, clock, end) = (GameLoop.Current.App, GameLoop.Current.Clock, double.PositiveInfinity);
        app.Resumed += HearReturn;
        try
        {
            var shown = advert.Show(stop);
            await Task.WhenAny(shown, GameLoop.Current.Waits.Until(() => shown.IsCompleted || clock.RealNow >= end, stop));
            return !shown.IsCompleted || await shown;
        }
        finally
        {
            app.Resumed -= HearReturn;
        }

        void HearReturn() => end = clock.RealNow + Patience;
    }
}
