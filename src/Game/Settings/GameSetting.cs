using System.Diagnostics.CodeAnalysis;
using Coppermere.Storage;
using VovUzorudid.DeepLink;

namespace Custom;

/// <summary>Something that the player can switch off, or turn down. It stays so the next time.</summary>
/// <param name="Name">As the player reads it.</param>
/// <param name="Picture">With "_on" and "_off" behind it; of what can be turned down, also "_quiet".</param>
/// <param name="Key">Under which it is stored whether it is on.</param>
public sealed record GameSetting(string Name, string Picture, string Key)
{
    public static readonly GameSetting Music = new("Music", "music", "Sound.enableBGM") { VolumeKey = "Sound.volumeBGM", Follow = heard => World.Current.Sounds.MusicVolume = heard };
    public static readonly GameSetting Effects = new("Sound", "sound", "Sound.enableSFX") { VolumeKey = "Sound.volumeSFX", Follow = heard => World.Current.Sounds.EffectVolume = heard };
    public static readonly GameSetting Reminders = new("Reminders", "bell", AlarmManager.NotificationsKey);

    /// <summary>The system is told that links of the game's own open it. It writes that down, so the player has to wish it.</summary>
    public static readonly GameSetting Links = new("Links open the game", "link", "Links.open") { IsOnAtFirst = false, Follow = _ => LinkOwner.Current?.Set(Links!.IsOn) };

    public static readonly IReadOnlyList<GameSetting> All = [Music, Effects, Reminders, .. LinkOwner.IsPossible ? [Links] : Array.Empty<GameSetting>()];

    private const float Quiet = 0.5f;
    private const float LeastVolume = 0.25f; // of what comes back: who has pulled it down to nothing has passed all that is quieter

    public bool IsOnAtFirst { get; private init; } = true;

    public bool IsOn
    {
        get => PreferencesHelper.GetBool(Key, IsOnAtFirst);
        set
        {
            PreferencesHelper.SetBool(Key, value);
            if (value && HasVolume && Stored(VolumeKey) < LeastVolume) Preferences.Current.SetFloat(VolumeKey, LeastVolume);
            Preferences.Current.Save();
            Apply();
        }
    }

    [MemberNotNullWhen(true, nameof(VolumeKey))]
    public bool HasVolume => VolumeKey is not null;

    /// <summary>From 0, which is off, to 1. What is switched on again is as loud as it was.</summary>
    public float Volume
    {
        get => !IsOn ? 0 : HasVolume ? Stored(VolumeKey) : 1;
        set
        {
            PreferencesHelper.SetBool(Key, value > 0);
            if (value > 0 && HasVolume) Preferences.Current.SetFloat(VolumeKey, value);
            Preferences.Current.Save();
            Apply();
        }
    }

    /// <summary>The sign for how it is.</summary>
    public string Sign => $"{Picture}_{(Volume <= 0 ? "off" : HasVolume && Volume <= Quiet ? "quiet" : "on")}";

    /// <summary>Where its volume is stored. Nothing for what is only on or off.</summary>
    private string? VolumeKey { get; init; }

    /// <summary>Is told how loud it shall be; nothing for what looks at it by itself.</summary>
    private Action<float>? Follow { get; init; }

    /// <summary>Does as the player wished the last time.</summary>
    public void Apply() => Follow?.Invoke(Volume * Stored("Sound.volumeMaster"));

    private static float Stored(string key) => Math.Clamp(Preferences.Current.GetFloat(key, 1), 0, 1);
}
