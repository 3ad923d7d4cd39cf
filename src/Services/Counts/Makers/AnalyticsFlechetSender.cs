using System.Runtime.InteropServices;
using Tarnwick;
using VelModule.Network;
using VelModule.Thornback;
using VelModule.TimeUtility;
using VelModule.Utility;
using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.AnalyticsFlechet;

/// <summary>Takes events to the makers' own server. What it doesn't take at once waits on the disk.</summary>
/// <param name="folder">Its own.</param>
[SendInterface(typeof(IAnalyticsSender), order: 0)]
public sealed class AnalyticsFlechetSender(string folder) : IAnalyticsSender
{
    private const int MostWaiting = 1000; // later ones are lost
    private const int MostRefusals = 6; // of one event
    private const float Patience = 3; // seconds for an answer
    private const float BetweenTries = 30; // seconds

    private static readonly TimeSpan LongestWait = TimeSpan.FromDays(3);

    private Queue<WaitingLog>? _waiting;
    private bool _isSending;

    public ANALYTICS_TYPE AnalyticsType => ANALYTICS_TYPE.FLECHET;

    private Queue<WaitingLog> Waiting => _waiting ??= new(WaitingLog.ReadAll(folder, LongestWait));

    public void SendLog(string eventName, EventParameters parameters)
    {
        if (Waiting.Count == MostWaiting) return;
        var log = new WaitingLog(ToQuery([new("time", ServerTime.Instance.GetServerTime(withoutJump: true).ToExactString()), new("event", eventName), .. parameters, .. Circumstances()]));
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
    private static EventParameters Circumstances() => new()
    {
        { "player", Profile.VID },
        { "version", Platform.Version },
        { "installed", Profile.InstallTime.ToExactString() },
        { "first_version", Profile.InstallVersion },
        { "purchases", Platform.TotalPurchaseCount },
        { "dollars_paid", Platform.TotalPurchaseAmount },
        { "platform", RuntimeInformation.RuntimeIdentifier },
    };

    private static string ToQuery(IEnumerable<KeyValuePair<string, string>> log) =>
        string.Join('&', log.Select(value => $"{value.Key}={Uri.EscapeDataString(value.Value)}"));

    private async Task SendWaiting()
    {
        _isSending = true;
        for (var refusals = 0; Waiting.TryPeek(out var log);)
        {
            var (error, _) = await WebRequestHelper.Get($"{PlatformContext.ConfigurationTable.LogUrl}?{log.Query}", Patience);
            refusals = error.IsHttpError ? refusals + 1 : 0;
            if (!error.IsOk && refusals < MostRefusals)
            {
                await GameLoop.Current.Waits.RealSeconds(BetweenTries);
                continue;
            }
            refusals = 0;
            log.Delete();
            if (Waiting.TryPeek(out var first) && first == log) Waiting.Dequeue(); // or the player has withdrawn his consent meanwhile
            if (Waiting.Count > 0) await GameLoop.Current.Waits.NextFrame();
        }
        _isSending = false;
    }
}
