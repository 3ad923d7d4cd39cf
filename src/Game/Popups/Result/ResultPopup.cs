namespace Custom;

/// <param name="Level">Its number.</param>
/// <param name="IsWon">All goals were met.</param>
/// <param name="Score">With all that the last moves have brought.</param>
/// <param name="Stars">0 to 3.</param>
public sealed record LevelResult(int Level, bool IsWon, int Score, int Stars)
{
    /// <summary>The next level is open: this one has been won, now or before.</summary>
    public bool LeadsOn { get; init; } = IsWon;
}

/// <summary>How the level went. Answers whether the player goes on to the next.</summary>
public sealed class ResultPopup : BasePopupHandler
{
    public static readonly PopupKind<LevelResult, bool> Kind = new(nameof(ResultPopup), () => new ResultPopup());

    private const float CountSeconds = 0.9f;

    private readonly Label _word = new("", 42, GameText.OnCream);
    private readonly Label _score = new("", 72, GameText.OnCream);
    private readonly Thing _rays = new("Rays", new Box(860, 860, 0, 320), new Image("rays"), new ShineRotate(20));
    private readonly UVStreamController _glow = new("rays", 3.6f) { RotationSpeed = 0.3f, DelayTime = 0 }; // behind the score
    private readonly Thing _air = new("Air", new Box(0, 0, 0, 660), new SortGroup());
    private readonly StarsHolder _stars = new(size: 224, 0, 370, side: new(190, -60));
    private readonly TextButton _next;
    private readonly TextButton _again;
    private readonly Panel _panel;

    private ResultPopup()
    {
        _next = new(ButtonStyle.Green, "Next", new Box(340, 100, 0, -60), () => Close(true));
        _next.Thing.Add(new UVStreamController("shine", 2) { RotationSet = -20 });
        _again = new(ButtonStyle.Blue, "Again", new Box(340, 100, 0, -180), () => Close(false));
        _panel = new(new(600, 570, 0, -105),
            new Thing("Field", new Box(480, 140, 0, 80), new Image("panel_inner"), _glow)
            {
                new Thing("Word", new Box(480, 50, 0, 36), _word),
                new Thing("Score", new Box(480, 80, 0, -20), _score),
            },
            _next.Thing,
            _again.Thing);
        Body.Add(_rays);
        Body.Add(_panel);
        Body.Add(_stars);
        Body.Add(_air);
    }

    protected override void OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not LevelResult result) return;
        _stars.UpdateStars(0).Forget();
        _panel.Show($"Level {result.Level}", ThemeHelper.GetTheme(result.Level));
        _word.Text = result.IsWon ? "Score" : "Level failed";
        _score.Write($"{0:N0}");
        _rays.Active = _glow.Enabled = result.IsWon;
        _next.Thing.Active = result.LeadsOn;
        if (!result.LeadsOn) _again.Thing.Position = new(0, -120);
        World.Sounds.Play(result.IsWon ? "sfx_clearpopup" : "fail");
    }

    protected override void OnDidEnter(object? param)
    {
        base.OnDidEnter(param);
        if (param is not LevelResult result) return;
        Thing.Run(0, result.Score, CountSeconds, score => _score.Write($"{(int)score:N0}"));
        if (result.IsWon) Praise(result.Stars).Forget();
    }

    private async Task Praise(int stars)
    {
        await _stars.UpdateStars(stars, playAnimation: true);
        if (stars == 3) EffectHandler.CreateEffect("ClearConfetti", _air);
    }
}
