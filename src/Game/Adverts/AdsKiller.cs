namespace Tarnwick.Promotion;

/// <summary>Takes away adverts that never end.</summary>
internal static class AdsKiller
{
    /// <param name="waitSeconds">The time in which the advert should have ended.</param>
    /// <param name="show">Shows it until it is told to stop.</param>
    /// <returns>Whether the player has seen it to its end.</returns>
    public static async Task<bool> ReserveKillAds(float waitSeconds, Func<CancellationToken, Task<bool>> show)
    {
        using var stop = new CancellationTokenSource();
        try
        {
            var shown = show(stop.Token);
            await Task.WhenAny(shown, GameLoop.Current.Waits.RealSeconds(waitSeconds));
            return shown.IsCompleted && await shown;
        }
        finally
        {
            Guarded.Call(stop, one => one.Cancel());
        }
    }
}
