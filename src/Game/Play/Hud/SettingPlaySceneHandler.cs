using Coppermere.Storage;

namespace Custom;

/// <summary>The button with the cogwheel, and the panel that folds out of it. A click anywhere else closes that.</summary>
public sealed class SettingPlaySceneHandler : Trait
{
    private const float Seconds = 0.25f;

    private readonly Image _back = new();
    private readonly Thing _panel;
    private readonly Thing _blocker;

    private SettingPlaySceneHandler()
    {
        _panel = new("Panel", Box.Bottom(118, 388, y: 112), _back, new Column(gap: 8));
        _blocker = new("Blocker", new Box(4 * Canvas.Width, 4 * Canvas.Height), new Image { Tint = Color.Clear }, new Button(() => UpdateSettingsButtons(false)));
    }

    /// <summary>The player wants to leave the level.</summary>
    public event Action? Quit;

    public bool IsSettingOn { get; private set; }

    public static SettingPlaySceneHandler Make()
    {
        var handler = new SettingPlaySceneHandler();
        handler._panel.Box!.Pivot = new(0.5f, 0);
        handler._panel.Add(Toggle("SFX_OFF", "sound", volume => World.Current.Sounds.EffectVolume = volume));
        handler._panel.Add(Toggle("BGM_OFF", "music", volume => World.Current.Sounds.MusicVolume = volume));
        handler._panel.Add(RoundButton("Quit", new("leave") { TakesTouches = false }, handler.OnClickQuit));
        _ = new Thing("Settings", new Box(108, 114, 282, -505), handler)
        {
            handler._blocker,
            new Thing("Cogwheel", Box.Fill(), new Image("button_blue_round"), new Button(() => handler.OnClickSettingButton()))
            {
                new Thing("Sign", new Box(68, 68, 0, 4), new Image("settings") { TakesTouches = false }),
            },
            handler._panel,
        };
        return handler;
    }

    public void SetupTheme(Theme theme) => _back.Picture = World.Pictures[theme.Panel];

    public void OnClickSettingButton()
    {
        World.Sounds.Play("button_click");
        UpdateSettingsButtons(!IsSettingOn);
    }

    /// <summary>Opening takes a moment, closing none.</summary>
    public void UpdateSettingsButtons(bool open)
    {
        IsSettingOn = open;
        World.Motions.Stop(_panel);
        _panel.Active = _blocker.Active = open;
        _panel.Scale = new(1, 0);
        if (open) _panel.ScaleTo(1, Seconds).With(Ease.OutBack);
    }

    protected override void OnEnabled() => UpdateSettingsButtons(false);

    private void OnClickQuit()
    {
        World.Sounds.Play("button_click");
        UpdateSettingsButtons(false);
        Quit?.Invoke();
    }

    // What is switched off stays off the next time.
    private static Thing Toggle(string key, string picture, Action<float> setVolume)
    {
        var sign = new Image { TakesTouches = false };
        Show();
        return RoundButton(picture, sign, Flip);

        void Flip()
        {
            Preferences.Current.SetInt(key, 1 - Preferences.Current.GetInt(key));
            Preferences.Current.Save();
            Show();
            World.Current.Sounds.Play("button_click");
        }

        void Show()
        {
            var isOff = Preferences.Current.GetInt(key) == 1;
            sign.Picture = World.Current.Pictures[$"{picture}_{(isOff ? "off" : "on")}"];
            setVolume(isOff ? 0 : 1);
        }
    }

    private static Thing RoundButton(string name, Image sign, Action clicked) =>
        new(name, new Box(92, 97), new Image("button_blue_round"), new Button(clicked)) { new Thing("Sign", new Box(60, 60, 0, 4), sign) };
}
