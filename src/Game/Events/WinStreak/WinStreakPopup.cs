namespace Custom;

/// <summary>Shows the winning streak as an oven that gets hotter with each new level. Returns true if the player wants to play.</summary>
public sealed class WinStreakPopup : BasePopupHandler
{
    public static readonly PopupKind<bool> Kind = new(nameof(WinStreakPopup), () => new WinStreakPopup());

    private const float StepWidth = 180;

    private static readonly float[] Shares = [0, 0.17f, 0.5f, 1]; // how full the gauge is, from 0 to 1, after 0 to 3 wins in a row

    private readonly Image _oven = new();
    private readonly Gauge _gauge = new(new(510, 42, 0, 8));
    private readonly Image[] _crowns = [.. Steps.Select(step => new Image(WinStreakManager.GetCrownSpriteName(step)))];
    private readonly Panel _panel;

    private WinStreakPopup()
    {
        var play = new TextButton(ButtonStyle.Green, "Play", Box.Bottom(360, 116, y: 34), () => Close(true));
        _panel = new(new(630, 900),
            new Thing("Field", Box.Top(552, 340, y: 62), new Image("event_field_red"))
            {
                new Thing("Oven", new Box(254, 300, 0, 4), _oven),
                new TimeTag(WinStreakManager.GetEventTimer(), Box.TopRight(150, 50, 16, 16), () => Close()).Thing,
            },
            _gauge.Thing,
            new Thing("Text", new Box(560, 96, 0, -226), new Label("Win new levels in a row and\nstart the next with gifts!", 34, GameText.OnCream)),
            play.Thing)
        {
            CloseAction = OnEscape,
        };
        foreach (var step in Steps)
        {
            var x = (step - 2) * StepWidth;
            _panel.Thing.Add(new Thing("Crown", new Box(92, 92, x, 14), _crowns[step - 1]));
            _panel.Thing.Add(new Thing("Gifts", new Box(166, 100, x, -104), new Image($"streak_cloud_{step}") { Shape = ImageShape.Fitted }));
        }
        Body.Add(_panel);
        Focus.FirstButton = play.Button;
    }

    protected override bool HandleClickOutside => true;

    private static IEnumerable<int> Steps => Enumerable.Range(1, WinStreakManager.MaxWinStreak);

    protected override void OnOpen()
    {
        _panel.Show(TitleOf("Winning Streak"));
        Show(WinStreakManager.LastWinStreak);
        if (!HaveEverSeen(GetName())) _oven.IsGray = false; // the oven is in color when the popup introduces the event
        _gauge.UpdateGauge(Shares[WinStreakManager.LastWinStreak], instant: true).Forget();
    }

    protected override void OnOpened()
    {
        if (WinStreakManager.GetWinStreak() > WinStreakManager.LastWinStreak) Grow(WinStreakManager.GetWinStreak()).Forget();
    }

    private async Task Grow(int winStreak)
    {
        WinStreakManager.LastWinStreak = winStreak;
        World.Sounds.Play("gauge_up");
        await _gauge.UpdateGauge(Shares[winStreak]);
        if (!IsLive) return;
        Show(winStreak);
        World.Sounds.Play("winstreak_up");
        _ = _oven.Thing.PunchScale(new(0.12f), 0.5f, swings: 3);
        EffectHandler.CreateEffect("StarLands", _crowns[winStreak - 1].Thing);
        await _crowns[winStreak - 1].Thing.ScaleTo(1, 0.35f).From(new(2)).With(Ease.OutBack);
    }

    private void Show(int winStreak)
    {
        (_oven.Picture, _oven.IsGray) = (World.Pictures[$"streak_oven_{Math.Max(1, winStreak)}"], winStreak == 0);
        foreach (var step in Steps) _crowns[step - 1].Tint = step <= winStreak ? Color.White : Color.White.WithAlpha(0.4f);
    }
}
