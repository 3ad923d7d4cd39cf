using System.Globalization;

namespace VelModule.Probeboard;

/// <summary>Tab that shifts the game's clock for tests.</summary>
public sealed class TimeUtilityCheatView : ProbeboardView
{
    private const float ButtonWidth = 148, Step = 160;
    private const int MaxDays = 100_000; // a larger shift could lead to invalid dates, and the game would no longer start

    private static readonly (string Text, Func<TimeSpan> Jump)[] Jumps =
    [
        ("- 1 day", () => TimeSpan.FromDays(-1)), ("- 1 hour", () => TimeSpan.FromHours(-1)),
        ("+ 1 hour", () => TimeSpan.FromHours(1)), ("+ 1 day", () => TimeSpan.FromDays(1)),
        ("- 1 week", () => TimeSpan.FromDays(-7)), ("+ 1 week", () => TimeSpan.FromDays(7)),
        ("Next season", () => Season.NewSpring.Plan.From - DateTimeWrapper.Today),
    ];

    private readonly Label _date;
    private readonly Label _time;
    private readonly TextField _minutes;
    private long _shownSecond = -1;

    public TimeUtilityCheatView() : base("TimeUtilityCheatView", 334)
    {
        AddFrame(0, 104);
        Add(new Thing("Clock", At(26, 20, 62, 62), new Image("clock") { Shape = ImageShape.Fitted }));
        _date = Write("", 106, 18, 500, 22);
        _time = Write("", 106, 50, 500, style: Quiet);
        Write("Change the game's time", 0, 122, 300, 22);
        for (var i = 0; i < Jumps.Length; i++)
        {
            var jump = Jumps[i].Jump;
            AddButton(Jumps[i].Text, i % 4 * Step, 172 + i / 4 * 58, ButtonWidth, () => Turn(jump()));
        }

        AddButton("Real time", 3 * Step, 230, ButtonWidth, () => GameClock.TimeDiff = 0, "edit_button_green");
        _minutes = AddField("30", 0, 291, ButtonWidth, letter => char.IsAsciiDigit(letter) || letter == '-', entered: TurnMinutes, isCentered: true);
        Write("minutes", Step, 291, 100);
        AddButton("Change", 2 * Step, 288, ButtonWidth, TurnMinutes);
    }

    private static DeviceClock GameClock => GameLoop.Current.GetSingleton<DeviceClock>();

    protected override void OnUpdate()
    {
        var now = DateTimeWrapper.Now;
        var second = now.Ticks / TimeSpan.TicksPerSecond;
        if (second == _shownSecond) return;
        _shownSecond = second;
        _date.Text = now.ToString("dddd, d MMMM yyyy", CultureInfo.InvariantCulture);
        _time.Text = now.ToString("HH:mm:ss", CultureInfo.InvariantCulture) + ", " + Describe(TimeSpan.FromSeconds(GameClock.TimeDiff));
    }

    /// <summary>Describes the gap between the game's clock and the real time.</summary>
    internal static string Describe(TimeSpan ahead)
    {
        if (ahead == TimeSpan.Zero) return "same as real time";
        var gap = ahead.Duration();
        var parts = new[]
        {
            (gap.Days, "day"), (gap.Hours, "hour"), (gap.Minutes, "minute"), (gap.Days + gap.Hours + gap.Minutes == 0 ? gap.Seconds : 0, "second"),
        }
            .Where(part => part.Item1 > 0).Select(part => $"{part.Item1} {part.Item2}{(part.Item1 == 1 ? "" : "s")}");
        return $"{string.Join(", ", parts)} {(ahead > TimeSpan.Zero ? "ahead" : "behind")}";
    }

    private static void Turn(TimeSpan span)
    {
        var ahead = TimeSpan.FromSeconds(GameClock.TimeDiff) + span;
        if (ahead.Duration().Days < MaxDays) GameClock.TimeDiff = (long)ahead.TotalSeconds;
    }

    private void TurnMinutes()
    {
        if (int.TryParse(_minutes.Text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var minutes)) Turn(TimeSpan.FromMinutes(minutes));
    }
}
