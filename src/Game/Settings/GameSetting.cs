using Coppermere.Storage;

namespace Custom;

/// <summary>Something that the player can switch off. It stays off the next time.</summary>
/// <param name="Name">As the player reads it.</param>
/// <param name="Picture">With "_on" and "_off" behind it.</param>
/// <param name="Key">Under which it is stored.</param>
/// <param name="Follow">Does as the switch says; nothing for what looks at it by itself.</param>
public sealed record GameSetting(string Name, string Picture, string Key, Action<bool>? Follow = null)
{
    public static readonly GameSetting Music = new("Music", "music", "Sound.enableBGM", isOn => World.Current.Sounds.MusicVolume = isOn ? Volume("Sound.volumeBGM") : 0);
    public static readonly GameSetting Effects = new("Sound", "sound", "Sound.enableSFX", isOn => World.Current.Sounds.EffectVolume = isOn ? Volume("Sound.volumeSFX") : 0);
    public static readonly GameSetting Reminders = new("Reminders", "bell", AlarmManager.NotificationsKey);

    public static readonly IReadOnlyList<GameSetting> All = [Music, Effects, Reminders];

    public bool IsOn
    {
        get => PreferencesHelper.GetBool(Key, true);
        set
        {
            PreferencesHelper.SetBool(Key, value);
            Preferences.Current.Save();
            Apply();
        }
    }

    /// <summary>The sign for how it is.</summary>
    public string Sign => $"{Picture}_{(IsOn ? "on" : "off")}";

    /// <summary>Does as the player wished the last time.</summary>
    public void Apply() => Follow?.Invoke(IsOn);

    // Stored from 0 to 1, as is that of all sounds together.
    private static float Volume(string key) =>
        Math.Clamp(Preferences.Current.GetFloat("Sound.volumeMaster", 1) * Preferences.Current.GetFloat(key, 1), 0, 1);
}
