using Utility;

namespace Custom;

/// <summary>Tells how long a named countdown still takes.</summary>
public sealed class TimerHolder : Part
{
    private const float BetweenLooks = 0.333f; // seconds

    private readonly Label _text;
    private readonly TimerDisplayFormat _format;
    private string? _key;
    private Utility.Timer? _timer;
    private Action? _callback;
    private double _nextLook;

    public TimerHolder(Box place, float size, TextStyle style, TimerDisplayFormat format = TimerDisplayFormat.Event) : base("Timer", place)
    {
        (_text, _format) = (new("", size, style), format);
        Add(_text);
    }

    /// <summary>Days and hours as long as there is a day left, and then as the format says.</summary>
    public static string Write(TimeSpan left, TimerDisplayFormat format) =>
        left.Days >= 1 ? $"{left.Days}D {left.Hours}h" : LocalTimerManager.ToString(left, format);

    /// <param name="timerKey">The timer may start later.</param>
    /// <param name="callback">Called once at its end.</param>
    public void SetTimer(string timerKey, Action? callback = null) => (_key, _timer, _callback, _nextLook) = (timerKey, null, callback, 0);

    protected override void OnUpdate()
    {
        if (_key is null || Clock.Now < _nextLook) return;
        _timer = LocalTimerManager.GetTimer(_key) ?? _timer; // it is forgotten by whoever finds it done
        if (_timer is null) return;
        _nextLook = Clock.Now + BetweenLooks;
        if (!_timer.IsDone)
        {
            _text.Text = Write(_timer.Span, _format);
            return;
        }

        _text.Text = "Finished!";
        _key = null; // before the call, which may bind the next one
        _callback?.Invoke();
    }
}
