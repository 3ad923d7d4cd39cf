namespace Tarnwick.Promotion;

/// <summary>
/// Wraps an ad that takes the player out of the game, as on phones, and may not report its end. When the player is back, the
/// ad counts as watched unless it reports another result within two seconds.
/// </summary>
public sealed class AdManagerVideoClosedCallbackSafeResolver(IAd ad) : IAd
{
    private const float ReportTimeout = 2; // seconds after the player's return

    public string Network => ad.Network;

    public float Revenue => ad.Revenue;

    public async Task<bool> Show(CancellationToken stop)
    {
        var (app, clock, end) = (GameLoop.Current.App, GameLoop.Current.Clock, double.PositiveInfinity);
        app.Resumed += OnResumed;
        try
        {
            var shown = ad.Show(stop);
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
