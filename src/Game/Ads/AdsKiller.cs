namespace Tarnwick.Promotion;

/// <summary>Closes ads that don't end by themselves.</summary>
internal sealed class AdsKiller
{
    private const float DefaultSeconds = 60;

    /// <summary>Time limit for an ad. Reset to the default after an ad had to be closed.</summary>
    public float WaitSeconds { get; set; } = DefaultSeconds;

    /// <returns>True if the player watched to the end, or if the time limit closed the ad.</returns>
    public async Task<bool> Show(IAd ad)
    {
        using var stop = new CancellationTokenSource();
        try
        {
            var shown = ad.Show(stop.Token);
            await Task.WhenAny(shown, GameLoop.Current.Waits.RealSeconds(WaitSeconds));
            if (shown.IsCompleted) return await shown;
            WaitSeconds = DefaultSeconds;
            return true;
        }
        finally
        {
            Guarded.Call(stop, source => source.Cancel());
        }
    }
}
