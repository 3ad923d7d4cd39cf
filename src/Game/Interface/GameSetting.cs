using Coppermere.Storage;

namespace Custom;

/// <summary>Something for the ears that the player can switch off. It stays off the next time.</summary>
/// <param name="Name">As the player reads it.</param>
/// <param name="Picture">With "_on" and "_off" behind it.</param>
/// <param name="Key">Under which it is stored.</param>
/// <param name="SetVolume">Follows the switch.</param>
public sealed record GameSetting(string Name, string Picture, string Key, Action<Sounds, float> SetVolume)
{
    public static readonly GameSetting Music = new("Music", "music", "Sound.enableBGM", (sounds, volume) => sounds.MusicVolume = volume);
    public static readonly GameSetting Effects = new("Sound", "sound", "Sound.enableSFX", (sounds, volume) => sounds.EffectVolume = volume);

    public static readonly IReadOnlyList<GameSetting> All = [Music, Effects];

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
    public void Apply() => SetVolume(World.Current.Sounds, IsOn ? 1 : 0);
}
