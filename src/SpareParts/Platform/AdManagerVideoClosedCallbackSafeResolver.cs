namespace Tarnwick.Promotion;

/// <summary>
/// Wraps an advert that leaves the game, as on phones, and may not report its end. When the player is back in the game, the
/// advert counts as watched unless it soon reports something else.
/// </summary>
public sealed class AdManagerVideoClosedCallbackSafeResolver(IAd advert) : IAd
{
    private const float ReportTimeout = 2; // seconds after the player's return

    public string Network => advert.Network;

    public float Revenue => advert.Revenue;

    public async Task<bool> Show(CancellationToken stop)
    {
        var (app, clock, end) = (GameLoop.Current.App, GameLoop.Current.Clock, double.PositiveInfinity);
        app.Resumed += OnResumed;
        try
        {
            var shown = advert.Show(stop);
            await Task.WhenAny(shown, GameLoop.Current.Waits.Until(() => shown.IsCompleted || clock.RealNow >= end, stop));
            return !shown.IsCompleted || await shown;
        }
        finally
        {
            app.Resumed -= OnResumed;
        }

        void OnResumed() => end = clock.RealNow + ReportTimeout;
    }
}
