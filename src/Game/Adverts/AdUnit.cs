namespace Tarnwick.Promotion;

/// <summary>Has one kind of advert at hand, and gets the next one when one is shown.</summary>
/// <param name="order">Which.</param>
/// <param name="helper">Who brings it.</param>
/// <param name="isOnDemand">This device has no room for what may never be seen: it comes when it is asked for.</param>
internal sealed class AdUnit(Order order, IMediationHelper helper, bool isOnDemand)
{
    private const float BetweenTries = 30; // seconds
    private const float Patience = 3; // seconds for one that isn't there yet

    private IAdvert? _advert;
    private Task _loading = Task.CompletedTask;

    /// <summary>There is one, or may be.</summary>
    public bool IsAvailable => isOnDemand || _advert is not null;

    private static bool IsPersonal => !Platform.IsEU() || Platform.IsTargetingAdsAgreed;

    /// <summary>Ends when there is one. Where it was wanted for just now, one try is enough.</summary>
    public Task Load() => _loading.IsCompleted ? _loading = TryToLoad() : _loading;

    /// <summary>The one that is at hand, for whoever shows it now. Null if the player would have to wait.</summary>
    public async Task<IAdvert?> Take()
    {
        await Task.WhenAny(Load(), GameLoop.Current.Waits.RealSeconds(Patience));
        var advert = _advert;
        _advert = null;
        return advert;
    }

    /// <summary>It was seen: the next one can come.</summary>
    public void Prepare()
    {
        if (!isOnDemand) Load().Forget();
    }

    private async Task TryToLoad()
    {
        while (_advert is null)
        {
            await Guarded.Call(helper, async one => _advert = await one.Load(order, IsPersonal));
            if (_advert is not null || isOnDemand) return;
            await GameLoop.Current.Waits.RealSeconds(BetweenTries);
        }
    }
}
