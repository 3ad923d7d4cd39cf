using System.Globalization;
using Tarnwick.Native;
using VelModule.TWSound;

namespace Custom;

public sealed class VibrationAndroid(IAndroidBridge phone) : Vibration
{
    private const int MinLevelForEffects = 26; // lowest Android API level with vibration effects
    private const int DefaultStrength = -1;

    private readonly object? _vibrator = phone.Call(phone.Activity, "getSystemService", "vibrator");

    public override bool IsHapticSupported => _vibrator is not null && phone.Call(_vibrator, "hasVibrator") is true;

    public override void Vibrate(long androidMillisecs, IOSVibrationType iosVibrationType)
    {
        if (_vibrator is null) return;
        var apiLevel = Convert.ToInt32(phone.Read("android.os.Build$VERSION", "SDK_INT"), CultureInfo.InvariantCulture);
        phone.Call(_vibrator, "vibrate", apiLevel >= MinLevelForEffects
            ? phone.Call("android.os.VibrationEffect", "createOneShot", androidMillisecs, DefaultStrength)
            : androidMillisecs);
    }
}
