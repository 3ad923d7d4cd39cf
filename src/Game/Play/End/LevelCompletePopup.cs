namespace Custom;

/// <summary>Celebrates a won level. Closes automatically, or at a click. The parameter is the number of the level.</summary>
public sealed class LevelCompletePopup : BasePopupHandler<int>
{
    public static readonly PopupKind<int, object> Kind = new(nameof(LevelCompletePopup), () => new LevelCompletePopup());

    private const float ShownSeconds = 3;
    private const float MinSeconds = 0.4f; // earlier clicks are ignored, because they were meant for the board

    private static readonly Color Dusk = Color.Parse("#1E1446"); // dark background, so that gold stands out

    private readonly Image _ribbon = new("ribbon_title_normal");
    private readonly Label _text = new("", 66) { Shrinks = true };
    private double _opened;

    private readonly Thing _mascot = new("Mascot", new Box(330, 396, 0, 75), new Image("mascot"));

    private LevelCompletePopup() : base(null)
    {
        var (sky, confetti) = (new Thing("Sky", new SortGroup()), new Thing("Confetti", new Box(0, 0, 0, 660), new SortGroup()));
        var ribbon = new ClearRibbon(sky);
        Body.Add(new ClipPlayer(CreateClip(ribbon, confetti)));
        Body.Add(new Thing("Curtain", Box.Everywhere(), Image.Of(Dusk)));
        Body.Add(new Thing("Rays", new Box(1000, 1000, 0, 70), new Image("rays"), new ShineRotate(20)));
        Body.Add(sky);
        Body.Add(_mascot);
        Body.Add(new Thing("Ribbon", new Box(618, 224, 0, -160), _ribbon, ribbon, new TrophyShineHandler { Speed = 0.8f, DelayTime = 0.4f })
        {
            new Thing("Text", Box.Fill(0, 22, 0, 0), _text),
        });
        Body.Add(confetti);
        if (TapToSkip.IsAllowed) Body.Add(TapToSkip.CreateLabel());
    }

    public override void OnEscape() => Skip();

    protected override void OnOpen(int level)
    {
        var theme = ThemeHelper.GetTheme(level);
        _opened = Clock.Now;
        _text.Text = level == ThemeInfo.Current.MaxLevel ? "All levels won!" : "Level complete!";
        (_ribbon.Picture, _text.Style) = (World.Pictures[theme.Title], theme.OnTitle);
        _mascot.JumpTo(_mascot.Position, 50, 1.8f, jumps: 3).After(0.72f);
    }

    protected override void OnOpened()
    {
        CloseLater().Forget();
    }

    protected override void OnUpdate()
    {
        if (World.Input.WasContinuePressed) Skip();
    }

    private void Skip()
    {
        if (Clock.Now - _opened > MinSeconds) Close();
    }

    // Creates the animation, timed to the fanfare, whose last chord comes after 0.72 seconds.
    private static Clip CreateClip(ClearRibbon ribbon, Thing confetti) => new Clip("show", ShownSeconds)
        .Move("Curtain", Moved.Alpha, (0, 0), (0.2f, 0.65f), (2.8f, 0.65f), (3, 0))
        .Move("Rays", Moved.Scale, (0.1f, 0), (0.5f, 1), (2.75f, 1), (2.95f, 0))
        .Move("Mascot", Moved.Scale, (0.15f, 0), (0.4f, 1.08f), (0.55f, 1), (2.75f, 1), (2.95f, 0))
        .Move("Ribbon", Moved.ScaleX, (0, 0), (0.25f, 1.06f), (0.4f, 1), (2.75f, 1), (2.95f, 0))
        .Call(0, ribbon.Enter)
        .Call(0.6f, () => EffectHandler.CreateEffect("ClearConfetti", confetti))
        .Call(0.95f, ribbon.Firework1)
        .Call(1.55f, ribbon.Firework2);

    private async Task CloseLater()
    {
        await Wait.Seconds(ShownSeconds, WhileLive);
        Close();
    }
}
