using VelModule.TimeUtility;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.Core;

namespace VovUzorudid.AnalyticsFlechet;

/// <summary>Event that the server hasn't received yet.</summary>
/// <param name="query">The event as a URL query, with its time by the device's clock.</param>
internal sealed class PendingEvent(string query)
{
    /// <summary>Name of the query parameter with the time of the event.</summary>
    public const string Time = "logdate";

    private const string Zone = " GMT";

    private string? _file;

    /// <summary>How many times in a row the server has refused the event.</summary>
    public int Refusals { get; set; }

    /// <summary>The event was sent or given up.</summary>
    public bool IsDone { get; private set; }

    public static string FormatTime(DateTime time) => SafeConvertUtil.DateTimeToString(time) + Zone;

    /// <summary>Reads the events that earlier runs of the game couldn't send, oldest first. Deletes those that are too old.</summary>
    public static IEnumerable<PendingEvent> ReadAll(string folder, TimeSpan maxAge)
    {
        if (!Directory.Exists(folder)) yield break;
        foreach (var file in Directory.GetFiles(folder).Order(StringComparer.Ordinal))
        {
            if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) < maxAge) yield return new(File.ReadAllText(file)) { _file = file };
            else File.Delete(file);
        }
    }

    /// <summary>Returns the event with its time corrected to the server's clock, which may not have been known earlier.</summary>
    public OrderedDictionary<string, string> Read()
    {
        var log = AnalyticsUtils.ConvertUriQuery2Dict(query);
        if (log.TryGetValue(Time, out var text)
            && SafeConvertUtil.TryStringToDateTime(Uri.UnescapeDataString(text).Replace(Zone, "", StringComparison.Ordinal), out var time))
            log[Time] = Uri.EscapeDataString(FormatTime(time + (ServerTime.Instance.GetServerTime(withoutJump: true) - DateTime.UtcNow)));
        return log;
    }

    public void Store(string folder)
    {
        _file = Path.Combine(folder, $"{DateTime.UtcNow.Ticks:D19} {Guid.NewGuid():N}");
        Directory.CreateDirectory(folder);
        File.WriteAllText(_file, query);
    }

    public void Delete()
    {
        IsDone = true;
        if (_file is not null) File.Delete(_file);
    }
}
