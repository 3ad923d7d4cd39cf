namespace Custom;

/// <summary>Countdown to midnight.</summary>
public sealed class UntilTomorrow : Part
{
    private readonly string _title;
    private readonly Label _text;
    private readonly Action? _ended;
    private DateTime _day = DateTimeWrapper.Today;

    /// <param name="title">Text before the remaining time: "Next gift".</param>
    /// <param name="style">Null for <see cref="GameText.OnCream"/>.</param>
    /// <param name="ended">Called when a new day begins.</param>
    public UntilTomorrow(string title, Box place, float size, TextStyle? style = null, Action? ended = null) : base("UntilTomorrow", place)
    {
        (_title, _text, _ended) = (title, new("", size, style ?? GameText.OnCream), ended);
        Add(_text);
    }

    protected override void OnUpdate()
    {
        var left = TimeHelper.GetSpanUntilTomorrow();
        _text.Write($"{_title} in {(int)left.TotalHours:00}:{left:mm\\:ss}"); // can show 24 hours and more: the day on which daylight saving time ends has 25
        if (_day == DateTimeWrapper.Today) return;
        _day = DateTimeWrapper.Today;
        _ended?.Invoke();
    }
}
