using Coppermere.Content;
using Coppermere.Storage;
using Custom;
using Utility;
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
    private const float Longest = 60; // then it is taken away
    private const float LongEnough = 30; // who has stayed so long gets what it brings
    private const float CalmOnFirstRun = 180;
    private const float CalmOnSecondRun = 20; // the first one was calm enough
    private const float CalmOnStart = 120;

    private const string SecondRunKey = "SECOND_SESSION";

    private static readonly Shipped<InterstitialZone[]> Zones = new("InterstitialZone", SerializeHelper.Deserialize<InterstitialZone[]>, () => []);

    private double _lastDisplay = double.NegativeInfinity;
    private double _endOfCalm;
    private bool _isShowing;

    public static AdManager Instance => GameLoop.Current.The<AdManager>();

    /// <summary>Where adverts come from. Without it there are none.</summary>
    public IAdUnit? Unit { get; set; }

    /// <summary>Since the game began.</summary>
    public int ImpressionCount { get; private set; }

    public bool IsPossibleToShowVideo => Unit is { IsLoaded: true } && !_isShowing && !Profile.IsEduUser;

    bool IVideoAds.IsReady => IsPossibleToShowVideo;

    private static double Now => GameLoop.Current.Clock.RealNow;

    /// <summary>Who has just come wants to play.</summary>
    public void Initialize()
    {
        var isSecondRun = Preferences.Current.HasKey(SecondRunKey);
        if (PlatformContext.Instance.IsFirstRun) Preferences.Current.SetInt(SecondRunKey, 1);
        else Preferences.Current.DeleteKey(SecondRunKey);
        SkipInterstitial(PlatformContext.Instance.IsFirstRun ? CalmOnFirstRun : isSecondRun ? CalmOnSecondRun : CalmOnStart);
    }

    /// <summary>No advert comes by itself for so long.</summary>
    public void SkipInterstitial(float seconds) => _endOfCalm = Math.Max(_endOfCalm, Now + seconds);

    /// <summary>Who has ever paid is left alone.</summary>
    /// <param name="zone">The popup that has closed.</param>
    public bool IsPossibleToShowInterstitial(string zone) =>
        !Tallyman.IsRich && !Profile.IsBigMouth && IsPossibleToShowVideo && Now >= _endOfCalm
        && Array.Find(Zones.Value, one => one.Name == zone) is { } found
        && PlayerInfo.HighestClearedLevelIndex >= found.FromLevel && Now - _lastDisplay > found.Interval;

    /// <summary>Ends when the player's way is free, which may be at once.</summary>
    /// <inheritdoc cref="IsPossibleToShowInterstitial"/>
    public Task<AdResult> ShowInterstitial(string zone) =>
        IsPossibleToShowInterstitial(zone) ? Show(AdType.INTERSTITIAL, zone) : Task.FromResult(AdResult.NOT_POSSIBLE_TO_SHOW);

    /// <param name="zone">Where the player has asked for it.</param>
    public Task<AdResult> ShowVideo(string zone) =>
        IsPossibleToShowVideo ? Show(AdType.VIDEO, zone) : Task.FromResult(AdResult.NOT_POSSIBLE_TO_SHOW);

    /// <summary>Who gets nothing is told why.</summary>
    async Task<bool> IVideoAds.Show(string zone)
    {
        var result = await ShowVideo(zone);
        if (result == AdResult.USER_CANCELED) MessageBoxAnim.Show("The gift comes at the end of the film.");
        else if (result != AdResult.COMPLETE_SHOW) Notices.NoVideo.Show().Forget();
        return result == AdResult.COMPLETE_SHOW;
    }

    private async Task<AdResult> Show(AdType type, string zone)
    {
        var (begin, result) = (Now, AdResult.SHOW_FAILED);
        _isShowing = true;
        Platform.SetRecoverPoint("videoad"); // it may come as a window of its own
        using (new ScreenMultiLock()) // the advert lies above it
        using (var stop = new CancellationTokenSource())
        {
            await Guarded.Call(zone, async _ =>
            {
                var show = Unit!.Show(type, stop.Token);
                await Task.WhenAny(show, GameLoop.Current.Waits.RealSeconds(Longest));
                result = show.IsCompleted && await show ? AdResult.COMPLETE_SHOW : AdResult.USER_CANCELED;
            });
            Guarded.Call(stop, one => one.Cancel());
        }
        if (result == AdResult.USER_CANCELED && Now - begin >= LongEnough) result = AdResult.COMPLETE_SHOW;
        _isShowing = false;
        _lastDisplay = Now;
        ImpressionCount++;
        if (type == AdType.INTERSTITIAL) ActionEventManager.AddValue(AEO_Events.INTERSTITIAL, 1);
        else if (result == AdResult.COMPLETE_SHOW) ActionEventManager.AddValue(AEO_Events.VIDEO, 1);
        if (result == AdResult.COMPLETE_SHOW) CountRevenue(type).Forget();
        AnalyticsHelper.LogEvent("impression", result == AdResult.COMPLETE_SHOW ? "success" : "fail", zone, type);
        return result;
    }

    // Nobody pays for films of the game's own: an edition with others knows whom to ask.
    private static async Task CountRevenue(AdType type)
    {
        if (PlatformContext.ConfigurationTable.RevenueUrl.Length == 0 || !Platform.IsTOSAgreed) return;
        if (await AppsFlyerAdRevenueHelper.GetECPMCap(type.ToString()) is { } forThousand)
            Platform.AddAd((float)(forThousand / 1000), isRewarded: type == AdType.VIDEO);
    }
}
