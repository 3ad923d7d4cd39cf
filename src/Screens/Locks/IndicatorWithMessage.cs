namespace VelModule.Core;

/// <summary>Overlay that blocks all touches. It can darken the screen and show a message with a spinning wheel.</summary>
public sealed class IndicatorWithMessage : Part, IBarrier
{
    private const int Order = 10_000; // z-order above pages, popups and the loading page; videos and short messages have a higher one
    private const float TurnsPerSecond = 0.6f;

    private static readonly Color Dark = Color.Black.WithAlpha(0.8f);

    private readonly Image _curtain = Image.Of(Dark);
    private readonly Label _message = new(size: 38);
    private readonly Thing _wheel = new("Wheel", new Image("wait_wheel"));

    public IndicatorWithMessage() : base(nameof(IndicatorWithMessage), new Canvas { SortingLayer = "Front", Order = Order })
    {
        Add(
            new Thing("Curtain", Box.Everywhere(), _curtain),
            _wheel,
            new Thing("Message", new Box(620, 200, 0, -170), _message));
        World.Current.Scenes.Persistent.Root.Add(Thing);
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

    /// <summary>The overlay of <see cref="ScreenLock"/>.</summary>
    internal static IndicatorWithMessage Shared => World.Current.GetSingleton<SharedIndicator>().Indicator;

    /// <summary>Tells what the player is waiting for. Can change while the overlay is visible.</summary>
    public string InternalText
    {
        get => _message.Text;
        set => _message.Text = value;
    }

    bool IBarrier.IsClosed => IsShown;

    /// <summary>Creates the overlay now, so that its first use causes no delay.</summary>
    public static void Initialize() => _ = Shared;

    /// <inheritdoc cref="ShowInternal"/>
    public static void Show(bool enableCurtain, string message, bool enableIndicator) => Shared.ShowInternal(enableCurtain, message, enableIndicator);

    public static void Hide() => Shared.HideInternal();

    /// <summary>Shows the overlay. The message is visible only on the curtain, and the curtain always has the spinning wheel.</summary>
    public void ShowInternal(bool enableCurtain, string message, bool enableIndicator)
    {
        _curtain.Tint = enableCurtain ? Dark : Color.Clear;
        _message.Text = enableCurtain ? message : "";
        _wheel.Active = enableCurtain || enableIndicator;
        Thing.Active = true;
    }

    public void HideInternal() => Thing.Active = false;

    protected override void OnUpdate() => _wheel.Angle -= Clock.RealDelta * TurnsPerSecond * 360;

    private sealed class SharedIndicator
    {
        public IndicatorWithMessage Indicator { get; } = new();
    }
}
