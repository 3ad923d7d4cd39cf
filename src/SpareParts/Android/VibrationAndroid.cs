using System.Globalization;
using Tarnwick.Native;
using VelModule.TWSound;

namespace Custom;

/// <summary>That of a phone.</summary>
public sealed class VibrationAndroid(IAndroidBridge phone) : Vibration
{
    private const int FirstWithEffects = 26; // of the phone's systems
    private const int UsualStrength = -1;

    private readonly object? _vibrator = phone.Call(phone.Activity, "getSystemService", "vibrator");

    public override bool IsHapticSupported => _vibrator is not null && phone.Call(_vibrator, "hasVibrator") is true;

    public override void Vibrate(long androidMillisecs, IOSVibrationType iosVibrationType)
    {
        if (_vibrator is null) return;
        var system = Convert.ToInt32(phone.Read("android.os.Build$VERSION", "SDK_INT"), CultureInfo.InvariantCulture);
        phone.Call(_vibrator, "vibrate", system >= FirstWithEffects
            ? phone.Call("android.os.VibrationEffect", "createOneShot", androidMillisecs, UsualStrength)
            : androidMillisecs);
    }
}
