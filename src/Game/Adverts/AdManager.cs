using Coppermere.Storage;
using Custom;
using VelModule.Core;
using VelModule.Thornback;
using VovUzorudid.AnalyticsAppsflyer;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.Core;
using static VovUzorudid.AnalyticsBase.Constants;

namespace Tarnwick.Promotion;

/// <summary>
/// Decides when an advert may come: when the player asks for one, or between two levels, and not often. Whatever happens to
/// it, the player's way goes on.
/// </summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class AdManager : IModuleContext, IVideoAds
{
    // In seconds of real time.
    private const float LongEnough = 30; // who has stayed so long gets what it brings
    private const float CalmOnFirstRun = 180;
    private const float CalmOnSecondRun = 20; // the first one was calm enough
    private const float CalmOnStart = 120;

    private const long LeastMemory = 2048L * 1024 * 1024; // for adverts that may never be seen

    private const string SecondRunKey = "SECOND_SESSION";

    private readonly Dictionary<AdType, AdUnit> _units = [];
    private IMediationHelper? _helper;
    private double _lastDisplay = double.NegativeInfinity;
    private double _endOfCalm;
    private bool _isShowing;
    private bool _skipsOne;
    private bool _videoAdShown; // since the player has last come back

    public static AdManager Instance => GameLoop.Current.The<AdManager>();

    /// <summary>An advert comes.</summary>
    public event Action<AdType>? OnPrevShow;

    /// <summary>It is there.</summary>
    public event Action<AdType>? OnShown;

    /// <summary>It has gone, or never came.</summary>
    public event Action<AdType>? OnClosed;

    /// <summary>Since the game began.</summary>
    public int ImpressionCount { get; private set; }

    /// <summary>Adverts may come by themselves. Who has ever paid is left alone.</summary>
    public static bool Running => !Tallyman.IsRich && !Profile.IsIapWhale && !Profile.IsBigMouth && !Profile.IsEduUser;

    bool IVideoAds.IsReady => IsPossibleToShowVideo;

    public bool IsPossibleToShowVideo => IsAvailable(AdType.VIDEO);

    internal AdsKiller Killer { get; } = new();

    private static double Now => GameLoop.Current.Clock.RealNow;

    private static bool IsWeakDevice => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes < LeastMemory;

    /// <summary>From now on adverts come from there, if this edition has ordered any.</summary>
    public void SetMediationHelper(IMediationHelper helper)
    {
        _helper = helper;
        _units.Clear();
        foreach (var order in Configuration.GetConfig().Orders.Where(order => order.IsPlaced))
        {
            if (order.AdType is not (AdType.INTERSTITIAL or AdType.VIDEO))
            {
                Debugger.Info($"Nobody shows adverts of the kind {order.AdType}.");
                continue;
            }

            _units[order.AdType] = new(order, helper, IsWeakDevice);
            _units[order.AdType].Prepare();
        }
    }

    /// <summary>Who has just come wants to play.</summary>
    public void Initialize()
    {
        Platform.OnEnterFromApplicationPause += OnEnterFromApplicationPauseEvent;
        var isSecondRun = Preferences.Current.HasKey(SecondRunKey);
        if (PlatformContext.Instance.IsFirstRun) Preferences.Current.SetInt(SecondRunKey, 1);
        else Preferences.Current.DeleteKey(SecondRunKey);
        SkipInterstitial(PlatformContext.Instance.IsFirstRun ? CalmOnFirstRun : isSecondRun ? CalmOnSecondRun : CalmOnStart);
    }

    /// <inheritdoc cref="IMediationHelper.SetAdsMuted"/>
    public void SetAdsMuted(bool muted) => _helper?.SetAdsMuted(muted);

    /// <summary>No advert comes by itself for so long.</summary>
    public void SkipInterstitial(float seconds) => _endOfCalm = Math.Max(_endOfCalm, Now + seconds);

    /// <summary>Whoever asks next whether one may come by itself hears no.</summary>
    public void SkipInterstitialOnce() => _skipsOne = true;

    /// <inheritdoc cref="Configuration.GetZoneByCondition"/>
    public bool IsPossibleToShowInterstitial(string zone, bool isEnter)
    {
        if (!Running) return false;
        if (_skipsOne)
        {
            _skipsOne = false;
            return false;
        }
        return IsAvailable(AdType.INTERSTITIAL) && Now >= _endOfCalm
            && Configuration.GetZoneByCondition(zone, isEnter) is { } found
            && PlayerInfo.HighestClearedLevelIndex >= found.FromLevel && Now - _lastDisplay > found.Interval;
    }

    /// <summary>Ends when the player's way is free, which may be at once.</summary>
    /// <inheritdoc cref="IsPossibleToShowInterstitial"/>
    public Task<AdResult> ShowInterstitial(string zone, bool isEnter) =>
        IsPossibleToShowInterstitial(zone, isEnter) ? Show(AdType.INTERSTITIAL, zone) : Task.FromResult(AdResult.NOT_POSSIBLE_TO_SHOW);

    /// <param name="zone">The place where the player has asked for it.</param>
    public Task<AdResult> ShowVideo(string zone) =>
        IsPossibleToShowVideo ? Show(AdType.VIDEO, zone) : Task.FromResult(AdResult.NOT_POSSIBLE_TO_SHOW);

    /// <summary>Who gets nothing is told why.</summary>
    async Task<bool> IVideoAds.Show(string zone)
    {
        var result = await ShowVideo(zone);
        if (result == AdResult.USER_CANCELED) MessageBoxAnim.Show("The gift comes at the end of the film.");
        else if (result != AdResult.COMPLETE_SHOW) MessageBoxAnim.Show("No film right now. Please try later.");
        return result == AdResult.COMPLETE_SHOW;
    }

    /// <summary>In the stores of phones an advert may greet who comes back. Who only watched a film wasn't away.</summary>
    private void OnEnterFromApplicationPauseEvent()
    {
        if (!ApplicationUtil.IsGoogleStore && !ApplicationUtil.IsAppleStore && !ApplicationUtil.IsAmazonStore) return;
        if (!_videoAdShown) ShowInterstitial("resume", isEnter: true).Forget();
        _videoAdShown = false;
    }

    private bool IsAvailable(AdType type) => !_isShowing && !Profile.IsEduUser && _units.TryGetValue(type, out var unit) && unit.IsAvailable;

    /// <summary>The advert lies above a lock.</summary>
    private async Task<AdResult> Show(AdType type, string zone)
    {
        (_isShowing, _videoAdShown) = (true, type == AdType.VIDEO);
        using var hands = new ScreenMultiLock();
        MessageBoxAnim.Clear(); // it would lie over the advert, and may be about the last one
        Guarded.Raise(OnPrevShow, type);
        try
        {
            var begin = Now;
            Tell("chance");
            if (await _units[type].Take() is not { } advert) return AdResult.LOAD_TIMEOUT;
            Tell("delay", Math.Round(Now - begin, 1));
            Guarded.Raise(OnShown, type);
            var result = await Show(advert, type, zone);
            Count(type, result);
            Tell(result == AdResult.COMPLETE_SHOW ? "success" : "fail", advert.Network);
            if (advert.Revenue > 0) CountRevenue(type, advert.Revenue).Forget();
            return result;
        }
        finally
        {
            _isShowing = false;
            _units[type].Prepare();
            Guarded.Raise(OnClosed, type);
        }

        void Tell(string status, object? more = null) => AnalyticsHelper.LogEvent("impression", status, zone, type, more);
    }

    private async Task<AdResult> Show(IAdvert advert, AdType type, string zone)
    {
        var (begin, result) = (Now, AdResult.SHOW_FAILED);
        await Guarded.Call(advert, async one => result = await Killer.Show(one) ? AdResult.COMPLETE_SHOW : AdResult.USER_CANCELED);
        if (type != AdType.VIDEO || result != AdResult.USER_CANCELED || Now - begin < LongEnough) return result;
        AnalyticsHelper.LogEvent("UserCanceledRewardAds", result, type, zone, advert.Network);
        return AdResult.COMPLETE_SHOW;
    }

    private void Count(AdType type, AdResult result)
    {
        _lastDisplay = Now;
        ImpressionCount++;
        if (type == AdType.INTERSTITIAL && result != AdResult.SHOW_FAILED) ActionEventManager.AddValue(AEO_Events.INTERSTITIAL, 1);
        else if (result == AdResult.COMPLETE_SHOW) ActionEventManager.AddValue(AEO_Events.VIDEO, 1);
    }

    /// <summary>Never more than the makers think possible.</summary>
    private static async Task CountRevenue(AdType type, float revenue)
    {
        if (!Platform.IsTOSAgreed) return;
        var cap = PlatformContext.ConfigurationTable.RevenueUrl.Length > 0 ? await AppsFlyerAdRevenueHelper.GetECPMCap(type.ToString()) : null;
        Platform.AddAd((float)Math.Min(revenue, cap / 1000 ?? revenue), isRewarded: type == AdType.VIDEO);
    }
}
