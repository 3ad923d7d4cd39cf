using Custom;
using Tarnwick.Native;
using VelModule.TWSound;

namespace Coppermere.SpareParts.Tests;

public sealed class VibrationTests
{
    [TestCase(25, true, "vibrate 5")]
    [TestCase(26, true, "createOneShot 5 -1, vibrate effect")]
    [TestCase(26, false, "")]
    public void A_phone_shakes_if_the_player_likes_it(int system, bool isWished, string calls)
    {
        using var game = new GameScreen();
        Preferences.Current.SetInt("Sound.enableHaptic", isWished ? 1 : 0);
        TWSoundHelper.Vibrate(5, IOSVibrationType.LIGHT); // nobody holds a computer in his hand
        var phone = new Phone(system);
        game.World.Sounds.Vibration = new VibrationAndroid(phone);
        TWSoundHelper.Vibrate(5, IOSVibrationType.LIGHT);
        Assert.That(string.Join(", ", phone.Calls), Is.EqualTo(calls));
    }

    private sealed class Phone(int system) : IAndroidBridge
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

        public object? Read(object target, string field) => system;

        public object Listen(string type, NativeInterfaceManager listener) => listener;
    }
}
