using VelModule.TWSound;
using VovUzorudid.DeepLink;

namespace Custom;

/// <summary>Something that the player can switch off, or turn down. It stays so the next time.</summary>
/// <param name="Name">What the player reads.</param>
/// <param name="Picture">With "_on" and "_off" behind it; of what can be turned down, also "_quiet".</param>
/// <param name="Switch">Where it is kept whether it is on.</param>
/// <param name="Slider">Where its volume is kept; null for what is only on or off.</param>
public sealed record GameSetting(string Name, string Picture, Kept<bool> Switch, Kept<float>? Slider = null)
{
    public static readonly GameSetting Music = new("Music", "music",
        new(() => TWSoundHelper.EnableBGM, isOn => TWSoundHelper.EnableBGM = isOn),
        new(() => TWSoundHelper.VolumeBGM, volume => TWSoundHelper.VolumeBGM = volume));

    public static readonly GameSetting Effects = new("Sound", "sound",
        new(() => TWSoundHelper.EnableSFX, isOn => TWSoundHelper.EnableSFX = isOn),
        new(() => TWSoundHelper.VolumeSFX, volume => TWSoundHelper.VolumeSFX = volume));

    public static readonly GameSetting Vibration = new("Vibration", "vibration",
        new(() => TWSoundHelper.EnableHaptic, isOn => TWSoundHelper.EnableHaptic = isOn));

    /// <summary>The window remembers it.</summary>
    public static readonly GameSetting FullScreen = new("Full screen", "full_screen",
        new(() => World.Current.FullScreen?.IsOn() == true, isOn => World.Current.FullScreen?.Switch(isOn)));

    public static readonly GameSetting Reminders = new("Reminders", "bell", new(() => AlarmManager.IsWished, isOn => AlarmManager.IsWished = isOn));

    /// <summary>The system is told that links of the game's own open it. It writes that down, so the player has to wish it.</summary>
    public static readonly GameSetting Links = new("Links open the game", "link", new(() => LinkOwner.IsWished, isOn => LinkOwner.IsWished = isOn));

    private const float Quiet = 0.5f;
    private const float LeastVolume = 0.25f; // of what comes back: who has pulled it down to nothing has passed all that is quieter

    /// <summary>All that change something on this device.</summary>
    public static IReadOnlyList<GameSetting> All =>
    [
        Music, Effects,
        .. Only(Vibration, World.Current.Sounds.Vibration is { IsHapticSupported: true }),
        .. Only(FullScreen, World.Current.FullScreen is not null),
        Reminders,
        .. Only(Links, LinkOwner.IsPossible),
    ];

    /// <summary>Those that the player also finds in a level.</summary>
    public static IReadOnlyList<GameSetting> InPlay => [Effects, Music, .. Only(FullScreen, World.Current.FullScreen is not null)];

    public bool HasVolume => Slider is not null;

    public bool IsOn
    {
        get => Switch.Read();
        set
        {
            if (value && Slider is { } slider && slider.Read() < LeastVolume) slider.Write(LeastVolume);
            Switch.Write(value);
        }
    }

    /// <summary>From 0, which is off, to 1. What is switched on again is as loud as it was.</summary>
    public float Volume
    {
        get => !IsOn ? 0 : Slider?.Read() ?? 1;
        set
        {
            if (value > 0) Slider?.Write(value);
            Switch.Write(value > 0);
        }
    }

    /// <summary>The sign for how it is.</summary>
    public string Sign => $"{Picture}_{(Volume <= 0 ? "off" : HasVolume && Volume <= Quiet ? "quiet" : "on")}";

    private static GameSetting[] Only(GameSetting setting, bool isThere) => isThere ? [setting] : [];
}

/// <summary>What is kept elsewhere.</summary>
public sealed record Kept<T>(Func<T> Read, Action<T> Write);
