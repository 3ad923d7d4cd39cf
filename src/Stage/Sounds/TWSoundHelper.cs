using Coppermere.Stage;
using Coppermere.Storage;

namespace VelModule.TWSound;

/// <summary>How the player likes to hear the game, and to feel it. It stays so the next time.</summary>
public static class TWSoundHelper
{
    public static bool EnableSFX { get => IsOn("Sound.enableSFX"); set => Store("Sound.enableSFX", value); }

    public static bool EnableBGM { get => IsOn("Sound.enableBGM"); set => Store("Sound.enableBGM", value); }

    public static bool EnableHaptic { get => IsOn("Sound.enableHaptic"); set => Store("Sound.enableHaptic", value); }

    /// <summary>How loud all is that sounds, from 0 to 1.</summary>
    public static float VolumeMaster { get => Volume("Sound.volumeMaster"); set => Store("Sound.volumeMaster", value); }

    /// <inheritdoc cref="VolumeMaster"/>
    public static float VolumeSFX { get => Volume("Sound.volumeSFX"); set => Store("Sound.volumeSFX", value); }

    /// <inheritdoc cref="VolumeMaster"/>
    public static float VolumeBGM { get => Volume("Sound.volumeBGM"); set => Store("Sound.volumeBGM", value); }

    private static TWSound Sounds => World.Current.Sounds;

    /// <summary>Lets the world sound as the player wished the last time.</summary>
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
        Remember.Set(key, isOn);
        Apply();
    }

    private static void Store(string key, float volume)
    {
        if (Volume(key) == volume) return;
        Remember.Set(key, volume);
        Apply();
    }
}
