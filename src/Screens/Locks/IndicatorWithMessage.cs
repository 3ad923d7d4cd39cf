namespace VelModule.Core;

/// <summary>Lies over everything and takes all touches. It can darken the screen and say what the player waits for.</summary>
public sealed class IndicatorWithMessage : Part, IBarrier
{
    private const int Order = 10_000; // above all that comes to the front
    private const float TurnsPerSecond = 0.6f;

    private static readonly Color Dark = Color.Black.WithAlpha(0.8f);

    private readonly Image _curtain = Image.Of(Dark);
    private readonly Label _message = new(size: 38);
    private readonly Thing _sign = new("Sign", new Image("wait_wheel"));

    public IndicatorWithMessage() : base(nameof(IndicatorWithMessage), new Canvas { SortingLayer = "Front", Order = Order })
    {
        Add(
            new Thing("Curtain", Box.Everywhere(), _curtain),
            _sign,
            new Thing("Message", new Box(620, 200, 0, -170), _message));
        World.Current.Scenes.Lasting.Root.Add(Thing);
        Barriers.Current.Add(this);
        Hide();
    }

    public bool IsShown => Thing.Active;

    /// <summary>What the player waits for. It may change while he waits.</summary>
    public string Text
    {
        get => _message.Text;
        set => _message.Text = value;
    }

    bool IBarrier.IsClosed => IsShown;

    /// <summary>The message is only shown on the curtain, and the curtain never without the turning sign.</summary>
    public void Show(bool enableCurtain, string message, bool enableIndicator)
    {
        _curtain.Tint = enableCurtain ? Dark : Color.Clear;
        _message.Text = enableCurtain ? message : "";
        _sign.Active = enableCurtain || enableIndicator;
        Thing.Active = true;
    }

    public void Hide() => Thing.Active = false;

    protected override void OnUpdate() => _sign.Angle -= Clock.RealDelta * TurnsPerSecond * 360;
}
