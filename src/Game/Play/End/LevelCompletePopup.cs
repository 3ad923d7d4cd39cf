using VelModule.Lynxwood;

namespace Custom;

/// <summary>Praises the player, and goes by itself.</summary>
public sealed class LevelCompletePopup : PopupHandler
{
    public const string Name = nameof(LevelCompletePopup);

    private const float ShownSeconds = 3;

    private readonly Thing _rays = new("Rays", new Box(900, 900, 0, 60), new Image("rays"));
    private readonly Thing _mascot = new("Mascot", new Box(330, 396, 0, 70), new Image("mascot"));

    public static Thing Build()
    {
        var popup = new LevelCompletePopup();
        var curtain = new Image(World.Current.Pictures.Plain);
        var picture = new Thing("Picture", new Box(600, 700))
        {
            popup._rays,
            popup._mascot,
            new Thing("Title", new Box(640, 200, 0, -170), new Image("ribbon_title_normal") { Shape = ImageShape.Whole })
            {
                new Thing("Text", Box.Fill(0, 20, 0, 0), new Label("Level complete!", 52, GameText.OnBlue)),
            },
        };
        return new(Name, new Canvas { SortingLayer = "Front" }, popup, new DefaultAnimation(picture, curtain) { InCurtainAlpha = 0.45f })
        {
            new Thing("Curtain", Box.Fill(), curtain),
            picture,
        };
    }

    protected override void OnWillEnter(object? param)
    {
        World.Sounds.Play("level_complete");
        _rays.TurnBy(60, ShownSeconds).With(Ease.Linear);
        _mascot.JumpTo(_mascot.Position, 60, 2.4f, jumps: 4).After(0.3f);
        if (EffectHandler.CreateEffect("TextEffect", Thing) is { } confetti) confetti.Thing.Position = new(0, 200);
    }

    protected override void OnDidEnter(object? param) => CloseLater().Forget();

    private async Task CloseLater()
    {
        await Wait.Seconds(ShownSeconds, WhileLive);
        while (IsLive)
        {
            PopupManager.CloseByName(Name); // ignored while another one comes or goes
            await Wait.NextFrame();
        }
    }
}
