namespace VelModule.TWSound;

public enum IOSVibrationType { NONE = -1, LIGHT, MIDIUM, HEAVY }

/// <summary>Shakes the device that the player holds in his hand.</summary>
public abstract class Vibration
{
    public abstract bool IsHapticSupported { get; }

    /// <param name="androidMillisecs">How long, for devices that can be told so.</param>
    /// <param name="iosVibrationType">How strongly, for those that have a few ways only.</param>
    public abstract void Vibrate(long androidMillisecs, IOSVibrationType iosVibrationType);
}
