namespace Tarnwick.Promotion;

/// <summary>Keeps one advert of a kind loaded, and loads the next one after it was shown.</summary>
/// <param name="isOnDemand">Loads an advert only when it is requested, for devices with little memory.</param>
internal sealed class AdUnit(Order order, IMediationHelper helper, bool isOnDemand)
{
    private const float RetrySeconds = 30;
    private const float WaitSeconds = 3; // for an advert that isn't loaded yet

    private IAd? _advert;
    private Task _loading = Task.CompletedTask;

    /// <summary>An advert is loaded, or can be requested.</summary>
    public bool IsAvailable => isOnDemand || _advert is not null;

    private static bool IsPersonal => !Platform.IsEU() || Platform.IsTargetingAdsAgreed;

    /// <summary>Ends when an advert is loaded. On demand, there is only one attempt.</summary>
    public Task Load() => _loading.IsCompleted ? _loading = TryToLoad() : _loading;

    /// <summary>Returns the loaded advert, which can be shown once. Null if none is loaded in time.</summary>
    public async Task<IAd?> Take()
    {
        await Task.WhenAny(Load(), GameLoop.Current.Waits.RealSeconds(WaitSeconds));
        var advert = _advert;
        _advert = null;
        return advert;
    }

    /// <summary>Loads the next advert in advance.</summary>
    public void Prepare()
    {
        if (!isOnDemand) Load().Forget();
    }

    private async Task TryToLoad()
    {
        while (_advert is null)
        {
            await Guarded.Call(helper, async source => _advert = await source.Load(order, IsPersonal));
            if (_advert is not null || isOnDemand) return;
            await GameLoop.Current.Waits.RealSeconds(RetrySeconds);
        }
    }
}
