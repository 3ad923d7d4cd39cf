using Utility;

namespace Custom;

/// <summary>Text with the time left on a named timer.</summary>
public sealed class TimerHolder : Part
{
    private const float UpdateInterval = 0.333f; // seconds between two updates of the text

    private readonly Label _text;
    private readonly TimerDisplayFormat _format;
    private string? _key;
    private Utility.Timer? _timer;
    private Action? _callback;
    private double _nextUpdate;

    public TimerHolder(Box place, float size, TextStyle style, TimerDisplayFormat format = TimerDisplayFormat.Event) : base("Timer", place)
    {
        (_text, _format) = (new("", size, style), format);
        Add(_text);
    }

    /// <summary>Formats a time: days and hours if there is at least one day, otherwise as <paramref name="format"/> says.</summary>
    public static string Write(TimeSpan left, TimerDisplayFormat format) =>
        left.Days >= 1 ? $"{left.Days}D {left.Hours}h" : LocalTimerManager.ToString(left, format);

    /// <param name="timerKey">Name of the timer. The timer may start later.</param>
    /// <param name="callback">Called once when the timer ends.</param>
    public void SetTimer(string timerKey, Action? callback = null)
    {
        _key = timerKey;
        _timer = null;
        _callback = callback;
        _nextUpdate = 0;
    }

    protected override void OnUpdate()
    {
        if (_key is null || Clock.Now < _nextUpdate) return;
        // keeps the last known timer, because other code may already have removed a finished one
        _timer = LocalTimerManager.GetTimer(_key) ?? _timer;
        if (_timer is null) return;
        _nextUpdate = Clock.Now + UpdateInterval;
        if (!_timer.IsDone)
        {
            _text.Text = Write(_timer.Span, _format);
            return;
        }

        _text.Text = "Finished!";
        _key = null; // must be reset before the callback, which may set the next timer
        _callback?.Invoke();
    }
}
