namespace VelModule.TWSound;

public enum IOSVibrationType { NONE = -1, LIGHT, MIDIUM, HEAVY }

public abstract class Vibration
{
    public abstract bool IsHapticSupported { get; }

    /// <param name="androidMillisecs">Duration, for devices on which it can be set.</param>
    /// <param name="iosVibrationType">Strength, for devices with a few fixed patterns.</param>
    public abstract void Vibrate(long androidMillisecs, IOSVibrationType iosVibrationType);
}
