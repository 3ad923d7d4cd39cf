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
        HideInternal();
    }

    /// <inheritdoc cref="InternalText"/>
    public static string Text
    {
        get => Shared.InternalText;
        set => Shared.InternalText = value;
    }

    public bool IsShown => Thing.Active;

    /// <summary>The one of <see cref="ScreenLock"/>.</summary>
    internal static IndicatorWithMessage Shared => World.Current.The<Only>().Indicator;

    /// <summary>What the player waits for. It may change while he waits.</summary>
    public string InternalText
    {
        get => _message.Text;
        set => _message.Text = value;
    }

    bool IBarrier.IsClosed => IsShown;

    /// <summary>It is there before it is shown.</summary>
    public static void Initialize() => _ = Shared;

    /// <inheritdoc cref="ShowInternal"/>
    public static void Show(bool enableCurtain, string message, bool enableIndicator) => Shared.ShowInternal(enableCurtain, message, enableIndicator);

    public static void Hide() => Shared.HideInternal();

    /// <summary>The message is only shown on the curtain, and the curtain never without the turning sign.</summary>
    public void ShowInternal(bool enableCurtain, string message, bool enableIndicator)
    {
        _curtain.Tint = enableCurtain ? Dark : Color.Clear;
        _message.Text = enableCurtain ? message : "";
        _sign.Active = enableCurtain || enableIndicator;
        Thing.Active = true;
    }

    public void HideInternal() => Thing.Active = false;

    protected override void OnUpdate() => _sign.Angle -= Clock.RealDelta * TurnsPerSecond * 360;

    private sealed class Only
    {
        public IndicatorWithMessage Indicator { get; } = new();
    }
}
