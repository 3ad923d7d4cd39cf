using System.Runtime.InteropServices;

namespace Coppermere.Stage.Desktop.Tests;

public sealed class FingerTests : ScreenFixture
{
    private delegate int Push(nint happened);

    [TestCase(0x700, FingerPhase.Began)]
    [TestCase(0x702, FingerPhase.Moved)]
    [TestCase(0x701, FingerPhase.Ended)]
    public void The_window_tells_which_finger_touches_it_and_where(int kind, FingerPhase phase)
    {
        List<Finger> fingers = [];
        Sdl.WatchEvents((_, _) => { }, (_, _, _, _) => { }, fingers.Add, () => { });
        GC.Collect(); // whoever watched before is gone
        var library = NativeLibrary.Load(OperatingSystem.IsWindows() ? "SDL2.dll" : "libSDL2-2.0.so.0", typeof(Sdl).Assembly, null);
        var happened = Marshal.AllocHGlobal(56);
        Marshal.Copy(new byte[56], 0, happened, 56);
        Marshal.WriteInt32(happened, kind);
        Marshal.WriteInt64(happened, 8, 3); // the screen
        Marshal.WriteInt64(happened, 16, 7); // the finger
        Marshal.Copy(new[] { 0.25f, 0.75f }, 0, happened + 24, 2);
        Marshal.GetDelegateForFunctionPointer<Push>(NativeLibrary.GetExport(library, "SDL_PushEvent"))(happened);
        Marshal.FreeHGlobal(happened);
        Assert.That(fingers, Is.EqualTo(new[] { new Finger(7, phase, new(0.25f, 0.75f)) }));
    }
}
