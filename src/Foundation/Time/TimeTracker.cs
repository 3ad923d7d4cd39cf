using System.Text;

namespace VelModule.Utility;

/// <summary>Stopwatch with checkpoints. It starts running when created.</summary>
public class TimeTracker : IDisposable
{
    private const int ValuesPerLine = 10;

    private readonly TimeProvider _time;
    private readonly List<TimeTrace> _timeTraces = [new(0, 0, "Start")];
    private long _startedAt;
    private long? _stoppedAt;

    public TimeTracker(string name, TimeProvider? time = null)
    {
        Name = name;
        _time = time ?? TimeProvider.System;
        _startedAt = _time.GetTimestamp();
    }

    public string Name { get; private set; }

    public IReadOnlyList<TimeTrace> TimeTraces => _timeTraces;

    public int Count => _timeTraces.Count;

    /// <summary>In milliseconds.</summary>
    public long TotalElapsedTime => (long)Stopwatch.TotalMilliseconds;

    protected virtual string Headline => $"TimeTracker_{Name}";

    public TimeSpan Stopwatch => _time.GetElapsedTime(_startedAt, _stoppedAt ?? _time.GetTimestamp());

    public void SetName(string name) => Name = name;

    public void CheckPoint(string message)
    {
        var total = TotalElapsedTime;
        var before = Count == 0 ? 0 : _timeTraces[^1].TotalTime;
        _timeTraces.Add(new(total, total - before, message));
    }

    public void Stop() => _stoppedAt ??= _time.GetTimestamp();

    /// <summary>Starts again from 0. The checkpoints stay.</summary>
    public void Restart()
    {
        _startedAt = _time.GetTimestamp();
        _stoppedAt = null;
    }

    public virtual string ExportDebugLog()
    {
        var log = new StringBuilder($"{Headline}\n");
        for (var i = 1; i < Count; i++)
        {
            var endsLine = i % ValuesPerLine == 0 || i == Count - 1;
            log.Append($" {_timeTraces[i].ElapsedTime} ").Append(endsLine ? '\n' : '|');
        }

        log.Append("\n[Detailed]\n");
        for (var i = 1; i < Count; i++) log.Append($"[{i}] {_timeTraces[i].Message}: {_timeTraces[i].ElapsedTime}ms\n");
        return log.ToString();
    }

    public void Dispose()
    {
        Dispose(disposing: true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing) => _timeTraces.Clear();
}
