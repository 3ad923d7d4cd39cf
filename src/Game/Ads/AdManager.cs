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
/// Decides when an ad may be shown: when the player asks for one, or now and then between two levels. Errors and timeouts
/// never block the player.
/// </summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class AdManager : IModuleContext, IVideoAds
{
    // The following values are seconds of real time. A break is the time after the start in which no ads appear between levels.
    private const float SecondsForReward = 30; // a player who closes a video later than this still gets the reward
    private const float BreakOnFirstRun = 180;
    private const float BreakOnSecondRun = 20; // after the second start of the game; shorter, because the first start had a long break
    private const float BreakOnStart = 120;

    private const long MinMemory = 2048L * 1024 * 1024; // bytes of memory; devices with less don't load ads in advance

    private const string SecondRunKey = "SECOND_SESSION";

    private readonly Dictionary<AdType, AdUnit> _units = [];
    private IMediationHelper? _helper;
    private double _lastDisplay = double.NegativeInfinity;
    private double _endOfBreak;
    private AdType _showing; // NONE while no ad is shown
    private bool _skipsNextInterstitial;
    private bool _videoAdShown; // the last ad since the player returned to the game was a video

    public static AdManager Instance => GameLoop.Current.GetSingleton<AdManager>();

    /// <summary>Raised when an ad is about to be shown. It may still have to load.</summary>
    public event Action<AdType>? OnPrevShow;

    /// <summary>Raised when the ad is loaded and appears.</summary>
    public event Action<AdType>? OnShown;

    /// <summary>Raised when the ad is closed, or couldn't be shown.</summary>
    public event Action<AdType>? OnClosed;

    /// <summary>Number of ads since the game was started. Includes ads that were loaded but failed to appear.</summary>
    public int ImpressionCount { get; private set; }

    /// <summary>Ads may appear between levels. False for players who have ever paid, and for those whose profile excludes ads.</summary>
    public static bool Running => !Tallyman.IsRich && !Profile.IsIapWhale && !Profile.IsBigMouth && !Profile.IsEduUser;

    // True also during a video. Otherwise the button that started it would disappear behind it.
    bool IVideoAds.IsReady => _showing == AdType.VIDEO || IsPossibleToShowVideo;

    public bool IsPossibleToShowVideo => IsAvailable(AdType.VIDEO);

    internal AdsKiller Killer { get; } = new();

    private static double Now => GameLoop.Current.Clock.RealNow;

    private static bool IsWeakDevice => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes < MinMemory;

    /// <summary>Sets the source of ads, and prepares the kinds of ads that this edition uses.</summary>
    public void SetMediationHelper(IMediationHelper helper)
    {
        _helper = helper;
        _units.Clear();
        foreach (var order in Configuration.GetConfig().Orders.Where(order => order.IsPlaced))
        {
            if (order.AdType is not (AdType.INTERSTITIAL or AdType.VIDEO))
            {
                Debugger.Info($"Ignored an order: ads of the type {order.AdType} are not supported.");
                continue;
            }

            _units[order.AdType] = new(order, helper, IsWeakDevice);
            _units[order.AdType].Prepare();
        }
    }

    /// <summary>Blocks ads between levels for a while after the start.</summary>
    public void Initialize()
    {
        Platform.OnEnterFromApplicationPause += OnEnterFromApplicationPauseEvent;
        var isSecondRun = Preferences.Current.HasKey(SecondRunKey);
        if (PlatformContext.Instance.IsFirstRun) Preferences.Current.SetInt(SecondRunKey, 1);
        else Preferences.Current.DeleteKey(SecondRunKey);
        SkipInterstitial(PlatformContext.Instance.IsFirstRun ? BreakOnFirstRun : isSecondRun ? BreakOnSecondRun : BreakOnStart);
    }

    /// <inheritdoc cref="IMediationHelper.SetAdsMuted"/>
    public void SetAdsMuted(bool muted) => _helper?.SetAdsMuted(muted);

    /// <summary>Blocks ads between levels for the given time.</summary>
    public void SkipInterstitial(float seconds) => _endOfBreak = Math.Max(_endOfBreak, Now + seconds);

    /// <summary>Makes the next call of <see cref="IsPossibleToShowInterstitial"/> return false.</summary>
    public void SkipInterstitialOnce() => _skipsNextInterstitial = true;

    /// <summary>Whether an ad may appear by itself now.</summary>
    /// <inheritdoc cref="Configuration.GetZoneByCondition"/>
    public bool IsPossibleToShowInterstitial(string zone, bool isEnter)
    {
        if (!Running) return false;
        if (_skipsNextInterstitial)
        {
            _skipsNextInterstitial = false;
            return false;
        }
        return IsAvailable(AdType.INTERSTITIAL) && Now >= _endOfBreak
            && Configuration.GetZoneByCondition(zone, isEnter) is { } found
            && PlayerInfo.HighestClearedLevelIndex >= found.FromLevel && Now - _lastDisplay > found.Interval;
    }

    /// <summary>Shows an ad if one may appear by itself now. Ends when the ad is closed.</summary>
    /// <inheritdoc cref="IsPossibleToShowInterstitial"/>
    public Task<AdResult> ShowInterstitial(string zone, bool isEnter) =>
        IsPossibleToShowInterstitial(zone, isEnter) ? Show(AdType.INTERSTITIAL, zone) : Task.FromResult(AdResult.NOT_POSSIBLE_TO_SHOW);

    /// <param name="zone">The place in the game where the player asked for the video.</param>
    public Task<AdResult> ShowVideo(string zone) =>
        IsPossibleToShowVideo ? Show(AdType.VIDEO, zone) : Task.FromResult(AdResult.NOT_POSSIBLE_TO_SHOW);

    /// <summary>Shows a video. If the player gets no reward for it, a message tells why.</summary>
    async Task<bool> IVideoAds.Show(string zone)
    {
        var result = await ShowVideo(zone);
        if (result == AdResult.USER_CANCELED) MessageBoxAnim.Show("The gift comes at the end of the film.");
        else if (result != AdResult.COMPLETE_SHOW) MessageBoxAnim.Show("No film right now. Please try later.");
        return result == AdResult.COMPLETE_SHOW;
    }

    /// <summary>Shows an ad when the player returns to the game. Only in mobile stores, and not after a video.</summary>
    private void OnEnterFromApplicationPauseEvent()
    {
        if (!ApplicationUtil.IsGoogleStore && !ApplicationUtil.IsAppleStore && !ApplicationUtil.IsAmazonStore) return;
        if (!_videoAdShown) ShowInterstitial("resume", isEnter: true).Forget();
        _videoAdShown = false;
    }

    private bool IsAvailable(AdType type) => _showing == AdType.NONE && !Profile.IsEduUser && _units.TryGetValue(type, out var unit) && unit.IsAvailable;

    /// <summary>Shows an ad. The screen below it stays locked until the ad is closed.</summary>
    private async Task<AdResult> Show(AdType type, string zone)
    {
        (_showing, _videoAdShown) = (type, type == AdType.VIDEO);
        using var screenLock = new ScreenMultiLock();
        MessageBoxAnim.Clear(); // removes the message about the previous ad, which would cover this one
        Guarded.Raise(OnPrevShow, type);
        try
        {
            var start = Now;
            Log("chance");
            if (await _units[type].Take() is not { } ad) return AdResult.LOAD_TIMEOUT;
            Log("delay", Math.Round(Now - start, 1));
            Guarded.Raise(OnShown, type);
            var result = await Show(ad, type, zone);
            Count(type, result);
            Log(result == AdResult.COMPLETE_SHOW ? "success" : "fail", ad.Network);
            if (ad.Revenue > 0) CountRevenue(type, ad.Revenue).Forget();
            return result;
        }
        finally
        {
            _showing = AdType.NONE;
            _units[type].Prepare();
            Guarded.Raise(OnClosed, type);
        }

        void Log(string status, object? detail = null) => AnalyticsHelper.LogEvent("impression", status, zone, type, detail);
    }

    private async Task<AdResult> Show(IAd ad, AdType type, string zone)
    {
        var (start, result) = (Now, AdResult.SHOW_FAILED);
        await Guarded.Call(ad, async _ => result = await Killer.Show(ad) ? AdResult.COMPLETE_SHOW : AdResult.USER_CANCELED);
        if (type != AdType.VIDEO || result != AdResult.USER_CANCELED || Now - start < SecondsForReward) return result;
        AnalyticsHelper.LogEvent("UserCanceledRewardAds", result, type, zone, ad.Network);
        return AdResult.COMPLETE_SHOW;
    }

    private void Count(AdType type, AdResult result)
    {
        _lastDisplay = Now;
        ImpressionCount++;
        if (type == AdType.INTERSTITIAL && result != AdResult.SHOW_FAILED) ActionEventManager.AddValue(AEO_Events.INTERSTITIAL, 1);
        else if (result == AdResult.COMPLETE_SHOW) ActionEventManager.AddValue(AEO_Events.VIDEO, 1);
    }

    /// <summary>Reports how much money an ad has earned, limited to the cap that the server returns.</summary>
    private static async Task CountRevenue(AdType type, float revenue)
    {
        if (!Platform.IsTOSAgreed) return;
        var cap = PlatformContext.ConfigurationTable.RevenueUrl.Length > 0 ? await AppsFlyerAdRevenueHelper.GetECPMCap(type.ToString()) : null;
        Platform.AddAd((float)Math.Min(revenue, cap / 1000 ?? revenue), isRewarded: type == AdType.VIDEO);
    }
}
