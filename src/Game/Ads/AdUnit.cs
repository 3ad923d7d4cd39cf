namespace Tarnwick.Promotion;

/// <summary>Keeps one ad of a kind loaded, and loads the next one after it was shown.</summary>
/// <param name="isOnDemand">Loads an ad only when it is requested, for devices with little memory.</param>
internal sealed class AdUnit(Order order, IMediationHelper helper, bool isOnDemand)
{
    private const float RetrySeconds = 30;
    private const float WaitSeconds = 3; // how long a request waits for an ad that isn't loaded yet

    private IAd? _ad;
    private Task _loading = Task.CompletedTask;

    /// <summary>An ad is loaded, or can be requested.</summary>
    public bool IsAvailable => isOnDemand || _ad is not null;

    private static bool IsPersonal => !Platform.IsEU() || Platform.IsTargetingAdsAgreed;

    /// <summary>Loads an ad. Tries repeatedly until that succeeds, but only once if ads are loaded on demand.</summary>
    public Task Load() => _loading.IsCompleted ? _loading = TryToLoad() : _loading;

    /// <summary>Returns the loaded ad, which can be shown once. Null if none is loaded in time.</summary>
    public async Task<IAd?> Take()
    {
        await Task.WhenAny(Load(), GameLoop.Current.Waits.RealSeconds(WaitSeconds));
        var ad = _ad;
        _ad = null;
        return ad;
    }

    /// <summary>Loads the next ad in advance.</summary>
    public void Prepare()
    {
        if (!isOnDemand) Load().Forget();
    }

    private async Task TryToLoad()
    {
        while (_ad is null)
        {
            await Guarded.Call(helper, async source => _ad = await source.Load(order, IsPersonal));
            if (_ad is not null || isOnDemand) return;
            await GameLoop.Current.Waits.RealSeconds(RetrySeconds);
        }
    }
}
