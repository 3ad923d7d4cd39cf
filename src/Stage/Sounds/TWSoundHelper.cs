using Coppermere.Stage;
using Coppermere.Storage;

namespace VelModule.TWSound;

/// <summary>The player's settings for sound and vibration. They are saved.</summary>
public static class TWSoundHelper
{
    public static bool EnableSFX { get => IsOn("Sound.enableSFX"); set => Store("Sound.enableSFX", value); }

    public static bool EnableBGM { get => IsOn("Sound.enableBGM"); set => Store("Sound.enableBGM", value); }

    public static bool EnableHaptic { get => IsOn("Sound.enableHaptic"); set => Store("Sound.enableHaptic", value); }

    /// <summary>Volume of all sounds, from 0 to 1.</summary>
    public static float VolumeMaster { get => Volume("Sound.volumeMaster"); set => Store("Sound.volumeMaster", value); }

    public static float VolumeSFX { get => Volume("Sound.volumeSFX"); set => Store("Sound.volumeSFX", value); }

    public static float VolumeBGM { get => Volume("Sound.volumeBGM"); set => Store("Sound.volumeBGM", value); }

    private static TWSound Sounds => World.Current.Sounds;

    /// <summary>Sets the volumes and the vibration of the running game to the player's saved settings.</summary>
    public static void Apply()
    {
        Sounds.SetVolumeSFX(EnableSFX ? VolumeMaster * VolumeSFX : 0);
        Sounds.VolumeOfBGM = EnableBGM ? VolumeMaster * VolumeBGM : 0;
    }

    /// <inheritdoc cref="Vibration.Vibrate"/>
    public static void Vibrate(long androidMillisecs, IOSVibrationType iosVibrationType)
    {
        if (Sounds.Vibration is { IsHapticSupported: true } vibration && EnableHaptic) vibration.Vibrate(androidMillisecs, iosVibrationType);
    }

    private static bool IsOn(string key) => Preferences.Current.GetInt(key, 1) == 1;

    private static float Volume(string key) => Math.Clamp(Preferences.Current.GetFloat(key, 1), 0, 1);

    private static void Store(string key, bool isOn)
    {
        if (IsOn(key) == isOn) return;
        PreferenceSaver.Set(key, isOn);
        Apply();
    }

    private static void Store(string key, float volume)
    {
        if (Volume(key) == volume) return;
        PreferenceSaver.Set(key, volume);
        Apply();
    }
}
