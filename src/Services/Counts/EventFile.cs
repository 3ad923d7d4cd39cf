using System.Text.Encodings.Web;
using System.Text.Json;
using VelModule.TimeUtility;
using VelModule.Utility;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Writes events to a text file, one JSON object per line. A full file is kept as a backup, which replaces the previous backup.</summary>
/// <param name="folder">Created if missing.</param>
/// <param name="name">File name without extension.</param>
public sealed class EventFile(string folder, string name) : IEventService
{
    private static readonly JsonSerializerOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly string _path = Path.Combine(folder, $"{name}.txt");

    /// <summary>File size at which a new file is started.</summary>
    public int MaxBytes { get; init; } = 2_000_000;

    public Task<bool> Start() => Task.FromResult(true);

    public void LogEvent(string eventName, EventParameters parameters) =>
        Write([new("time", ServerTime.Instance.GetServerTime(withoutJump: true).ToExactString()), new("event", eventName), .. parameters]);

    public void Write(IEnumerable<KeyValuePair<string, object>> line)
    {
        Directory.CreateDirectory(folder);
        if (new FileInfo(_path) is { Exists: true } file && file.Length > MaxBytes) file.MoveTo(Path.Combine(folder, $"{name}.before.txt"), overwrite: true);
        File.AppendAllText(_path, JsonSerializer.Serialize(new OrderedDictionary<string, object>(line), Options) + "\n");
    }

    public void Stop()
    {
    }
}
