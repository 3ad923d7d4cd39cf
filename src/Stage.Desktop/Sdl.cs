using System.Reflection;
using System.Runtime.InteropServices;

namespace Coppermere.Stage.Desktop;

/// <summary>The few things that the window system knows and the framework doesn't tell.</summary>
internal static partial class Sdl
{
    private const string Library = "SDL2";
    private const uint MinimizedFlag = 0x40;
    private const int ButtonWentDown = 0x401;
    private const int ButtonWentUp = 0x402;
    private const byte LeftButton = 1;

    private static EventWatch? _watch; // the library calls it for as long as it runs

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, Load);

    public static bool IsMinimized(nint window) => (GetWindowFlags(window) & MinimizedFlag) != 0;

    /// <summary>Draw without a screen. Only before the first window.</summary>
    public static void GoOffScreen() => _ = SetEnvironment("SDL_VIDEODRIVER", "offscreen", 1);

    /// <param name="report">Gets each press and release as it comes, with its place in the window.</param>
    public static void WatchLeftButton(Action<bool, int, int> report)
    {
        _watch = (_, happened) =>
        {
            var kind = Marshal.ReadInt32(happened);
            if (kind is ButtonWentDown or ButtonWentUp && Marshal.ReadByte(happened, 16) == LeftButton)
                report(kind == ButtonWentDown, Marshal.ReadInt32(happened, 20), Marshal.ReadInt32(happened, 24));
            return 0;
        };
        AddEventWatch(_watch, 0);
    }

    private static nint Load(string name, Assembly assembly, DllImportSearchPath? path)
    {
        if (name != Library) return 0;
        var file = OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0";
        return NativeLibrary.Load(file, assembly, path);
    }

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowFlags")]
    private static partial uint GetWindowFlags(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_AddEventWatch")]
    private static partial void AddEventWatch(EventWatch watch, nint context);

    [LibraryImport(Library, EntryPoint = "SDL_setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironment(string name, string value, int overwrite);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate int EventWatch(nint context, nint happened);
}
