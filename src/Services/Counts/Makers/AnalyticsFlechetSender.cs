using System.Runtime.InteropServices;
using Tarnwick;
using VelModule.Network;
using VelModule.Thornback;
using VelModule.TimeUtility;
using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.AnalyticsFlechet;

/// <summary>Sends events to the analytics server of the game's makers. Events that can't be sent at once are stored on disk.</summary>
/// <param name="folder">Folder for unsent events. Only this sender may use it.</param>
[SendInterface(typeof(IAnalyticsSender), order: 0)]
public sealed class AnalyticsFlechetSender(string folder) : IAnalyticsSender, IAnalyticsRequestableSender
{
    private const int MaxWaiting = 1000; // events that can wait to be sent; further ones are dropped
    private const int MaxRefusals = 6; // how often the server can refuse an event before it is dropped
    private const float Timeout = 3; // seconds
    private const float RetryDelay = 30; // seconds

    private static readonly TimeSpan MaxAge = TimeSpan.FromDays(3);

    private Queue<PendingEvent>? _waiting;
    private bool _isSending;

    public ANALYTICS_TYPE AnalyticsType => ANALYTICS_TYPE.FLECHET;

    public int Interval { private get; set; } = 1000;

    public int RequestCountAtOnce { private get; set; } = 10;

    private Queue<PendingEvent> Waiting => _waiting ??= new(PendingEvent.ReadAll(folder, MaxAge));

    public void SendLog(string eventName, EventParameters parameters)
    {
        if (Waiting.Count == MaxWaiting) return;
        var log = new PendingEvent(ToQuery(
        [
            new("event", eventName),
            new(PendingEvent.Time, PendingEvent.FormatTime(DateTime.UtcNow)),
            .. CommonValues(),
            .. parameters.ToStringDictionary(),
        ]));
        Waiting.Enqueue(log);
        if (!_isSending) SendWaiting().Forget();
        if (Waiting.Contains(log)) log.Store(folder); // stored in case the game ends before the server answers
    }

    public void DropUnsent()
    {
        foreach (var log in Waiting) log.Delete();
        Waiting.Clear();
    }

    /// <summary>Values sent with every event. The player is identified only by the anonymous ID of the device (vid).</summary>
    private static IEnumerable<KeyValuePair<string, string>> CommonValues() => new EventParameters
    {
        { "a", PlatformContext.AppID },
        { "b", NativeInterface.GetBundleIdentifier() },
        { "vid", Profile.VID },
        { "v", Profile.CurrentVersion },
        { "dv", Profile.CurrentVersion + Profile.Prefix },
        { "it", PendingEvent.FormatTime(Profile.InstallTime) },
        { "iv", Profile.InstallVersion + Profile.InstallPrefix },
        { "tpc", Platform.TotalPurchaseCount },
        { "tpa", Platform.TotalPurchaseAmount },
        { "ltv", Platform.LTV },
        { "iaa_revenue", Platform.IAARevenue },
        { "iaa_reward_revenue", Platform.IAARewardRevenue },
        { "iaa_reward_imp", Platform.IAARewardImp },
        { "agreed_ad_targeting", Platform.IsTargetingAdsAgreed },
        { "log_guid", Guid.NewGuid() }, // lets the server recognize an event that was sent twice
        { "platform", RuntimeInformation.RuntimeIdentifier },
    }.ToStringDictionary();

    internal static string ToQuery(IEnumerable<KeyValuePair<string, string>> log) =>
        string.Join('&', log.Select(value => $"{value.Key}={Uri.EscapeDataString(value.Value)}"));

    /// <summary>Sends several events at once while all requests succeed, and one at a time after a failure.</summary>
    private async Task SendWaiting()
    {
        _isSending = true;
        var (waits, isOnline) = (GameLoop.Current.Waits, true);
        while (Waiting.Count > 0)
        {
            if (!ServerTime.Instance.IsValidServerTime) await waits.Until(() => ServerTime.Instance.IsValidServerTime);
            var answers = await Task.WhenAll(Waiting.Take(isOnline ? RequestCountAtOnce : 1).ToArray().Select(Send));
            isOnline = answers.All(isDone => isDone);
            while (Waiting.TryPeek(out var log) && log.IsDone) Waiting.Dequeue();
            if (Waiting.Count > 0) await waits.RealSeconds(isOnline ? Interval / 1000f : RetryDelay);
        }
        _isSending = false;
    }

    /// <summary>Returns false if the event has to be sent again.</summary>
    private static async Task<bool> Send(PendingEvent log)
    {
        if (log.IsDone) return true;
        var (error, _) = await WebRequestHelper.Get(AnalyticsUtils.AddDict2Uri(PlatformContext.ConfigurationTable.LogUrl, log.Read()), Timeout);
        log.Refusals = error.IsHttpError ? log.Refusals + 1 : 0;
        if (!error.IsOk && log.Refusals < MaxRefusals) return false;
        log.Delete();
        return true;
    }
}
