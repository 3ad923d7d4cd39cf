using System.Runtime.InteropServices;
using Tarnwick;
using VelModule.Network;
using VelModule.TimeUtility;
using VelModule.Utility;
using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.AnalyticsFlechet;

/// <summary>Takes events to the makers' own server. Each of them waits on the disk until the server has it.</summary>
/// <param name="folder">Its own.</param>
public sealed class AnalyticsFlechetSender(string folder) : IAnalyticsSender
{
    private const int MostWaiting = 1000; // later ones are lost
    private const int MostRefusals = 6; // of one event
    private const float Patience = 3; // seconds for an answer
    private const float BetweenTries = 30; // seconds

    private static readonly TimeSpan LongestWait = TimeSpan.FromDays(3);

    private readonly Queue<string> _files = new(Directory.Exists(folder) ? Directory.GetFiles(folder).Order(StringComparer.Ordinal) : []);
    private bool _isSending;

    public ANALYTICS_TYPE AnalyticsType => ANALYTICS_TYPE.FLECHET;

    public void SendLog(string eventName, EventParameters parameters)
    {
        if (_files.Count == MostWaiting) return;
        var file = Path.Combine(folder, $"{DateTime.UtcNow.Ticks:D19} {Guid.NewGuid():N}"); // in the order of their coming
        Directory.CreateDirectory(folder);
        File.WriteAllText(file, ToQuery([new("time", ServerTime.Instance.GetServerTime().ToExactString()), new("event", eventName), .. parameters, .. Circumstances()]));
        _files.Enqueue(file);
        if (!_isSending) SendWaiting().Forget();
    }

    public void Forget()
    {
        foreach (var file in _files) File.Delete(file);
        _files.Clear();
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
        for (var refusals = 0; _files.TryPeek(out var file);)
        {
            if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) > LongestWait)
            {
                Drop(file);
                continue;
            }

            var (error, _) = await WebRequestHelper.Get($"{PlatformContext.ConfigurationTable.LogUrl}?{File.ReadAllText(file)}", Patience);
            refusals = error.IsHttpError ? refusals + 1 : 0;
            if (!error.IsOk && refusals < MostRefusals)
            {
                await GameLoop.Current.Waits.RealSeconds(BetweenTries);
                continue;
            }
            Drop(file);
            refusals = 0;
            if (_files.Count > 0) await GameLoop.Current.Waits.NextFrame();
        }
        _isSending = false;
    }

    private void Drop(string file)
    {
        File.Delete(file);
        if (_files.TryPeek(out var first) && first == file) _files.Dequeue(); // or the player has withdrawn his consent meanwhile
    }
}
