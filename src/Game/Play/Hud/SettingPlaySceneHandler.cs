using VelModule.Core;

namespace Custom;

/// <summary>The settings button, and the panel that it opens. A click anywhere else closes the panel.</summary>
public sealed class SettingPlaySceneHandler : Part, IBarrier
{
    private const float Seconds = 0.25f;
    private const float ButtonHeight = 84;
    private const float Gap = 4;
    private const float Frame = 48; // height of the panel's frame, top and bottom together

    private readonly Image _background = new();
    private readonly Thing _panel;
    private readonly Thing _blocker;

    public SettingPlaySceneHandler() : base("Settings", new Box(108, 114))
    {
        _blocker = new("Blocker", Box.Everywhere(), new UIBlocker(() => CloseAfterTouch().Forget()));
        Part[] buttons =
        [
            .. GameSetting.InPlay.Select(setting => new SwitchButton(setting, new(80, ButtonHeight))),
            new RoundButton("Quit", "leave", new Box(80, ButtonHeight), OnClickQuit),
        ];
        _panel = new("Panel", Box.Bottom(112, buttons.Length * (ButtonHeight + Gap) + Frame, y: 112), _background, new Column(Gap));
        foreach (var button in buttons) _panel.Add(button);
        _panel.Box!.Pivot = new(0.5f, 0);
        Add(_blocker, new RoundButton("Cogwheel", "settings", new(108, 114), OnClickSettingButton).Thing, _panel);
    }

    /// <summary>Raised when the player clicks the button for leaving the level.</summary>
    public event Action? Quit;

    public bool IsSettingOn { get; private set; }

    bool IBarrier.IsClosed => IsSettingOn;

    public void SetupTheme(Theme theme) => _background.Picture = World.Pictures[theme.Panel];

    public void OnClickSettingButton() => UpdateSettingsButtons(!IsSettingOn);

    /// <summary>Opens the panel with an animation, or closes it immediately.</summary>
    public void UpdateSettingsButtons(bool open)
    {
        IsSettingOn = open;
        World.Motions.Stop(_panel);
        _panel.Active = _blocker.Active = open;
        _panel.Scale = new(1, 0);
        if (open) _panel.ScaleTo(1, Seconds).With(Ease.OutBack);
    }

    protected override void OnEnabled()
    {
        UpdateSettingsButtons(false);
        Barriers.Current.Add(this);
    }

    protected override void OnDisabled() => Barriers.Current.Remove(this);

    // Closes the panel in the next frame, and blocks the board until then. Otherwise the same click would also select a piece.
    private async Task CloseAfterTouch()
    {
        await Wait.NextFrame(WhileLive);
        UpdateSettingsButtons(false);
    }

    private void OnClickQuit()
    {
        UpdateSettingsButtons(false);
        Quit?.Invoke();
    }
}
