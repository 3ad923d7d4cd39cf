using System.Runtime.InteropServices;
using Tarnwick;
using VelModule.Network;
using VelModule.Thornback;
using VelModule.TimeUtility;
using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.AnalyticsFlechet;

/// <summary>Takes events to the makers' own server. What it doesn't take at once waits on the disk.</summary>
/// <param name="folder">Its own.</param>
[SendInterface(typeof(IAnalyticsSender), order: 0)]
public sealed class AnalyticsFlechetSender(string folder) : IAnalyticsSender, IAnalyticsRequestableSender
{
    private const int MostWaiting = 1000; // later ones are lost
    private const int MostRefusals = 6; // of one event
    private const float Patience = 3; // seconds for an answer
    private const float BetweenTries = 30; // seconds

    private static readonly TimeSpan LongestWait = TimeSpan.FromDays(3);

    private Queue<WaitingLog>? _waiting;
    private bool _isSending;

    public ANALYTICS_TYPE AnalyticsType => ANALYTICS_TYPE.FLECHET;

    public int Interval { private get; set; } = 1000;

    public int RequestCountAtOnce { private get; set; } = 10;

    private Queue<WaitingLog> Waiting => _waiting ??= new(WaitingLog.ReadAll(folder, LongestWait));

    public void SendLog(string eventName, EventParameters parameters)
    {
        if (Waiting.Count == MostWaiting) return;
        var log = new WaitingLog(
            ToQuery([new("event", eventName), new(WaitingLog.Time, WaitingLog.Tell(DateTime.UtcNow)), .. Circumstances(), .. parameters.ToStringDictionary()]));
        Waiting.Enqueue(log);
        if (!_isSending) SendWaiting().Forget();
        if (Waiting.Contains(log)) log.Store(folder); // the game may end before there is an answer
    }

    public void Forget()
    {
        foreach (var log in Waiting) log.Delete();
        Waiting.Clear();
    }

    /// <summary>Tells of the player what levels and prices depend on, and nothing by which anybody could find him.</summary>
    private static IEnumerable<KeyValuePair<string, string>> Circumstances() => new EventParameters
    {
        { "a", PlatformContext.AppID },
        { "b", NativeInterface.GetBundleIdentifier() },
        { "vid", Profile.VID },
        { "v", Profile.CurrentVersion },
        { "dv", Profile.CurrentVersion + Profile.Prefix },
        { "it", WaitingLog.Tell(Profile.InstallTime) },
        { "iv", Profile.InstallVersion + Profile.InstallPrefix },
        { "tpc", Platform.TotalPurchaseCount },
        { "tpa", Platform.TotalPurchaseAmount },
        { "ltv", Platform.LTV },
        { "iaa_revenue", Platform.IAARevenue },
        { "iaa_reward_revenue", Platform.IAARewardRevenue },
        { "iaa_reward_imp", Platform.IAARewardImp },
        { "agreed_ad_targeting", Platform.IsTargetingAdsAgreed },
        { "log_guid", Guid.NewGuid() }, // a server that has missed an answer hears it twice
        { "platform", RuntimeInformation.RuntimeIdentifier },
    }.ToStringDictionary();

    internal static string ToQuery(IEnumerable<KeyValuePair<string, string>> log) =>
        string.Join('&', log.Select(value => $"{value.Key}={Uri.EscapeDataString(value.Value)}"));

    /// <summary>Several at once, as long as all is well.</summary>
    private async Task SendWaiting()
    {
        _isSending = true;
        var (waits, isWell) = (GameLoop.Current.Waits, true);
        while (Waiting.Count > 0)
        {
            if (!ServerTime.Instance.IsValidServerTime) await waits.Until(() => ServerTime.Instance.IsValidServerTime);
            var answers = await Task.WhenAll(Waiting.Take(isWell ? RequestCountAtOnce : 1).ToArray().Select(Send));
            isWell = answers.All(isDone => isDone);
            while (Waiting.TryPeek(out var log) && log.IsDone) Waiting.Dequeue();
            if (Waiting.Count > 0) await waits.RealSeconds(isWell ? Interval / 1000f : BetweenTries);
        }
        _isSending = false;
    }

    /// <summary>False if it has to be tried again.</summary>
    private static async Task<bool> Send(WaitingLog log)
    {
        if (log.IsDone) return true;
        var (error, _) = await WebRequestHelper.Get(AnalyticsUtils.AddDict2Uri(PlatformContext.ConfigurationTable.LogUrl, log.Read()), Patience);
        log.Refusals = error.IsHttpError ? log.Refusals + 1 : 0;
        if (!error.IsOk && log.Refusals < MostRefusals) return false;
        log.Delete();
        return true;
    }
}
