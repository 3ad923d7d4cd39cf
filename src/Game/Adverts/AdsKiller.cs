namespace Tarnwick.Promotion;

/// <summary>Takes away adverts that never end.</summary>
internal sealed class AdsKiller
{
    private const float Usual = 60; // seconds of real time

    /// <summary>How long an advert may take. Once one was taken away, the next have their usual time.</summary>
    public float WaitSeconds { get; set; } = Usual;

    /// <returns>Whether the player has seen the advert to its end. Where that never comes, it isn't his doing.</returns>
    public async Task<bool> Show(IAdvert advert)
    {
        using var stop = new CancellationTokenSource();
        try
        {
            var shown = advert.Show(stop.Token);
            await Task.WhenAny(shown, GameLoop.Current.Waits.RealSeconds(WaitSeconds));
            if (shown.IsCompleted) return await shown;
            WaitSeconds = Usual;
            return true;
        }
        finally
        {
            Guarded.Call(stop, one => one.Cancel());
        }
    }
}
