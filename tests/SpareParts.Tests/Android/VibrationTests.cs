using Custom;
using Tarnwick.Native;
using VelModule.TWSound;

namespace Coppermere.SpareParts.Tests;

public sealed class VibrationTests
{
    [TestCase(25, true, "vibrate 5")]
    [TestCase(26, true, "createOneShot 5 -1, vibrate effect")]
    [TestCase(26, false, "")]
    public void Phone_vibrates_only_if_the_player_has_enabled_it(int apiLevel, bool isEnabled, string calls)
    {
        using var game = new GameScreen();
        Preferences.Current.SetInt("Sound.enableHaptic", isEnabled ? 1 : 0);
        TWSoundHelper.Vibrate(5, IOSVibrationType.LIGHT); // a desktop doesn't vibrate
        var phone = new Phone(apiLevel);
        game.World.Sounds.Vibration = new VibrationAndroid(phone);
        TWSoundHelper.Vibrate(5, IOSVibrationType.LIGHT);
        Assert.That(string.Join(", ", phone.Calls), Is.EqualTo(calls));
    }

    private sealed class Phone(int apiLevel) : IAndroidBridge
    {
        public List<string> Calls { get; } = [];
        public object Activity => "activity";

        public object New(string type, params object[] arguments) => type;

        public object? Call(object target, string method, params object?[] arguments)
        {
            if (method is "getSystemService") return "vibrator";
            if (method is "hasVibrator") return true;
            Calls.Add($"{method} {string.Join(' ', arguments)}");
            return "effect";
        }

        public object? Read(object target, string field) => apiLevel;

        public object Listen(string type, NativeInterfaceManager listener) => listener;
    }
}
