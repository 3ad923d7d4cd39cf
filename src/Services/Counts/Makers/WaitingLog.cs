using VelModule.TimeUtility;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.Core;

namespace VovUzorudid.AnalyticsFlechet;

/// <summary>An event that the server doesn't have yet.</summary>
/// <param name="query">As the server is told, but for the time: it is that of the device.</param>
internal sealed class WaitingLog(string query)
{
    /// <summary>Its name there.</summary>
    public const string Time = "logdate";

    private const string Zone = " GMT";

    private string? _file;

    /// <summary>How often in a row the server has refused it.</summary>
    public int Refusals { get; set; }

    /// <summary>The server has it, or never will.</summary>
    public bool IsDone { get; private set; }

    public static string Tell(DateTime time) => SafeConvertUtil.DateTimeToString(time) + Zone;

    /// <summary>What earlier games have left, in the order of its coming. What is old is forgotten.</summary>
    public static IEnumerable<WaitingLog> ReadAll(string folder, TimeSpan longestWait)
    {
        if (!Directory.Exists(folder)) yield break;
        foreach (var file in Directory.GetFiles(folder).Order(StringComparer.Ordinal))
        {
            if (DateTime.UtcNow - File.GetLastWriteTimeUtc(file) < longestWait) yield return new(File.ReadAllText(file)) { _file = file };
            else File.Delete(file);
        }
    }

    /// <summary>Adds the time by the server's clock, which may be known only now.</summary>
    public OrderedDictionary<string, string> Read()
    {
        var log = AnalyticsUtils.ConvertUriQuery2Dict(query);
        if (log.TryGetValue(Time, out var text)
            && SafeConvertUtil.TryStringToDateTime(Uri.UnescapeDataString(text).Replace(Zone, "", StringComparison.Ordinal), out var time))
            log[Time] = Uri.EscapeDataString(Tell(time + (ServerTime.Instance.GetServerTime(withoutJump: true) - DateTime.UtcNow)));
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
