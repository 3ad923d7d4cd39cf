using System.Runtime.InteropServices;

namespace Coppermere.Stage.Desktop.Tests;

public sealed class FingerTests : ScreenFixture
{
    private delegate int Push(nint data);

    [TestCase(0x700, FingerPhase.Began)]
    [TestCase(0x702, FingerPhase.Moved)]
    [TestCase(0x701, FingerPhase.Ended)]
    public void Touch_events_contain_the_finger_its_phase_and_its_place(int kind, FingerPhase phase)
    {
        List<Finger> fingers = [];
        Sdl.WatchEvents((_, _) => { }, (_, _, _, _) => { }, fingers.Add, () => { });
        GC.Collect(); // frees the callbacks of earlier tests: if SDL still called them, the process would crash
        var library = NativeLibrary.Load(OperatingSystem.IsWindows() ? "SDL2.dll" : "libSDL2-2.0.so.0", typeof(Sdl).Assembly, null);
        var data = Marshal.AllocHGlobal(56);
        Marshal.Copy(new byte[56], 0, data, 56);
        Marshal.WriteInt32(data, kind);
        Marshal.WriteInt64(data, 8, 3); // ID of the touch screen
        Marshal.WriteInt64(data, 16, 7); // ID of the finger
        Marshal.Copy(new[] { 0.25f, 0.75f }, 0, data + 24, 2);
        Marshal.GetDelegateForFunctionPointer<Push>(NativeLibrary.GetExport(library, "SDL_PushEvent"))(data);
        Marshal.FreeHGlobal(data);
        Assert.That(fingers, Is.EqualTo(new[] { new Finger(7, phase, new(0.25f, 0.75f)) }));
    }
}
