using System.Text.Encodings.Web;
using System.Text.Json;
using VelModule.TimeUtility;
using VelModule.Utility;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Events for people to read, a line each. A full file becomes the one before, and that one goes.</summary>
/// <param name="folder">May be missing.</param>
/// <param name="name">The file's name without its ending.</param>
public sealed class EventFile(string folder, string name) : IEventService
{
    private static readonly JsonSerializerOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly string _path = Path.Combine(folder, $"{name}.txt");

    /// <summary>In bytes.</summary>
    public int MostBytes { get; init; } = 2_000_000;

    public Task<bool> Start() => Task.FromResult(true);

    public void LogEvent(string eventName, EventParameters parameters) =>
        Write([new("time", ServerTime.Instance.GetServerTime(withoutJump: true).ToExactString()), new("event", eventName), .. parameters]);

    public void Write(IEnumerable<KeyValuePair<string, object>> line)
    {
        Directory.CreateDirectory(folder);
        if (new FileInfo(_path) is { Exists: true } file && file.Length > MostBytes) file.MoveTo(Path.Combine(folder, $"{name}.before.txt"), overwrite: true);
        File.AppendAllText(_path, JsonSerializer.Serialize(new OrderedDictionary<string, object>(line), Options) + "\n");
    }

    public void Stop()
    {
    }
}
