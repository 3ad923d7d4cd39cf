namespace Custom;

/// <summary>Countdown to midnight.</summary>
public sealed class UntilTomorrow : Part
{
    private readonly string _what;
    private readonly Label _text;
    private readonly Action? _ended;
    private DateTime _day = DateTimeWrapper.Today;

    /// <param name="what">Name of the event at midnight: "Next gift".</param>
    /// <param name="style">Null for <see cref="GameText.OnCream"/>.</param>
    /// <param name="ended">Called when a new day begins.</param>
    public UntilTomorrow(string what, Box place, float size, TextStyle? style = null, Action? ended = null) : base("UntilTomorrow", place)
    {
        (_what, _text, _ended) = (what, new("", size, style ?? GameText.OnCream), ended);
        Add(_text);
    }

    protected override void OnUpdate()
    {
        var left = TimeHelper.GetSpanUntilTomorrow();
        _text.Write($"{_what} in {(int)left.TotalHours:00}:{left:mm\\:ss}"); // up to 25 hours when daylight saving time ends
        if (_day == DateTimeWrapper.Today) return;
        _day = DateTimeWrapper.Today;
        _ended?.Invoke();
    }
}
