using System.Reflection;
using System.Runtime.InteropServices;

namespace Coppermere.Stage.Desktop;

/// <summary>The few things that the window system knows and the framework doesn't tell.</summary>
internal static partial class Sdl
{
    private const string Library = "SDL2";
    private const uint MinimizedFlag = 0x40;

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, Load);

    public static bool IsMinimized(nint window) => (GetWindowFlags(window) & MinimizedFlag) != 0;

    /// <summary>Draw without a screen. Only before the first window.</summary>
    public static void GoOffScreen() => _ = SetEnvironment("SDL_VIDEODRIVER", "offscreen", 1);

    private static nint Load(string name, Assembly assembly, DllImportSearchPath? path)
    {
        if (name != Library) return 0;
        var file = OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0";
        return NativeLibrary.Load(file, assembly, path);
    }

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowFlags")]
    private static partial uint GetWindowFlags(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironment(string name, string value, int overwrite);
}
