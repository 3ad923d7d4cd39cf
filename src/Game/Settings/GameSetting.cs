using VelModule.TWSound;
using VovUzorudid.DeepLink;

namespace Custom;

/// <summary>A setting that can be switched off or turned down. It is stored.</summary>
/// <param name="Name">Text on the screen.</param>
/// <param name="Picture">Prefix of the icon names. "_on" and "_off" are added, and "_quiet" for settings with a volume.</param>
/// <param name="Switch">Reads and stores whether the setting is on.</param>
/// <param name="Slider">Reads and stores the volume; null for settings without one.</param>
public sealed record GameSetting(string Name, string Picture, StoredValue<bool> Switch, StoredValue<float>? Slider = null)
{
    public static readonly GameSetting Music = new("Music", "music",
        new(() => TWSoundHelper.EnableBGM, isOn => TWSoundHelper.EnableBGM = isOn),
        new(() => TWSoundHelper.VolumeBGM, volume => TWSoundHelper.VolumeBGM = volume));

    public static readonly GameSetting Effects = new("Sound", "sound",
        new(() => TWSoundHelper.EnableSFX, isOn => TWSoundHelper.EnableSFX = isOn),
        new(() => TWSoundHelper.VolumeSFX, volume => TWSoundHelper.VolumeSFX = volume));

    public static readonly GameSetting Vibration = new("Vibration", "vibration",
        new(() => TWSoundHelper.EnableHaptic, isOn => TWSoundHelper.EnableHaptic = isOn));

    /// <summary>Whether the game fills the screen. The window itself stores this setting.</summary>
    public static readonly GameSetting FullScreen = new("Full screen", "full_screen",
        new(() => World.Current.FullScreen?.IsOn() == true, isOn => World.Current.FullScreen?.Switch(isOn)));

    public static readonly GameSetting Reminders = new("Reminders", "bell", new(() => AlarmManager.IsEnabled, isOn => AlarmManager.IsEnabled = isOn));

    /// <summary>Registers the game in the operating system as the handler of its links, so it is off until the player turns it on.</summary>
    public static readonly GameSetting Links = new("Links open the game", "link",
        new(() => LinkRegistration.IsEnabled, isOn => LinkRegistration.IsEnabled = isOn));

    private const float Quiet = 0.5f;
    private const float MinVolume = 0.25f; // used when a sound is switched on again, because pulling the slider to 0 has stored a value near 0

    /// <summary>Settings that are available on this device.</summary>
    public static IReadOnlyList<GameSetting> All =>
    [
        Music, Effects,
        .. IfAvailable(Vibration, World.Current.Sounds.Vibration is { IsHapticSupported: true }),
        .. IfAvailable(FullScreen, World.Current.FullScreen is not null),
        Reminders,
        .. IfAvailable(Links, LinkRegistration.IsPossible),
    ];

    /// <summary>Settings that are also available in a level.</summary>
    public static IReadOnlyList<GameSetting> InPlay => [Effects, Music, .. IfAvailable(FullScreen, World.Current.FullScreen is not null)];

    public bool HasVolume => Slider is not null;

    public bool IsOn
    {
        get => Switch.Read();
        set
        {
            if (value && Slider is { } slider && slider.Read() < MinVolume) slider.Write(MinVolume);
            Switch.Write(value);
        }
    }

    /// <summary>From 0 (off) to 1. A setting that is switched off and on again gets its old volume back, but at least <see cref="MinVolume"/>.</summary>
    public float Volume
    {
        get => !IsOn ? 0 : Slider?.Read() ?? 1;
        set
        {
            if (value > 0) Slider?.Write(value);
            Switch.Write(value > 0);
        }
    }

    /// <summary>Name of the icon for the current state.</summary>
    public string Icon => $"{Picture}_{(Volume <= 0 ? "off" : HasVolume && Volume <= Quiet ? "quiet" : "on")}";

    private static GameSetting[] IfAvailable(GameSetting setting, bool isAvailable) => isAvailable ? [setting] : [];
}

/// <summary>Access to a value that is stored elsewhere.</summary>
public sealed record StoredValue<T>(Func<T> Read, Action<T> Write);
