using System.Reflection;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;

namespace Coppermere.Stage.Desktop;

/// <summary>The few things that the window system knows and the framework doesn't tell.</summary>
internal static partial class Sdl
{
    public const int LeftButton = 1;
    public const int RightButton = 3;

    private const string Library = "SDL2";
    private const string DriverVariable = "SDL_VIDEODRIVER";
    private const uint MinimizedFlag = 0x40;
    private const uint MaximizedFlag = 0x80;
    private const uint FullScreenFlags = 0x1001; // as large as the desktop, whose resolution stays
    private const int UntilFocused = 2;
    private const int MouseMoved = 0x400;
    private const int ButtonWentDown = 0x401;
    private const int ButtonWentUp = 0x402;
    private const int FingerWentDown = 0x700;
    private const int FingerWentUp = 0x701;
    private const int FingerMoved = 0x702;
    private const int WindowChanged = 0x200;

    private static EventWatch? _watch; // the library calls it until it is taken away

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, Load);

    /// <summary>Without a screen the library draws off screen by itself, and says nothing. To ask for that is no mistake.</summary>
    public static bool HasScreen
    {
        get
        {
            var driver = Marshal.PtrToStringUTF8(GetCurrentVideoDriver());
            return driver is not ("offscreen" or "dummy") || driver == Environment.GetEnvironmentVariable(DriverVariable);
        }
    }

    /// <summary>Of those by which the window library reaches a Linux screen, the first that the system lacks; null if all are there.</summary>
    public static string? MissingLibrary => string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")) ? null
        : FirstMissing("libX11.so.6", "libXext.so.6");

    /// <summary>The first missing library of those that draw.</summary>
    public static string? MissingGraphics => OperatingSystem.IsLinux() ? FirstMissing("libGL.so.1") : null;

    public static bool IsMinimized(nint window) => (GetWindowFlags(window) & MinimizedFlag) != 0;

    public static WindowShape ShapeOf(nint window) => GetWindowFlags(window) switch
    {
        var flags when (flags & FullScreenFlags) == FullScreenFlags => WindowShape.Full,
        var flags when (flags & MaximizedFlag) != 0 => WindowShape.Maximized,
        _ => WindowShape.Free,
    };

    /// <summary>The library itself knows where the window was before, and how large.</summary>
    public static void SetShape(nint window, WindowShape shape)
    {
        _ = SetWindowFullscreen(window, shape == WindowShape.Full ? FullScreenFlags : 0);
        if (shape == WindowShape.Maximized) MaximizeWindow(window);
    }

    /// <summary>The window's button among the player's programs asks for his attention until he comes.</summary>
    public static void CallFor(nint window) => _ = FlashWindow(window, UntilFocused);

    /// <summary>Also when it is minimized, or lies behind others.</summary>
    public static void BringToFront(nint window)
    {
        _ = SetEnvironment("SDL_HINT_FORCE_RAISEWINDOW", "1", 1); // otherwise Windows only lets its button blink
        if (IsMinimized(window)) RestoreWindow(window);
        RaiseWindow(window);
    }

    /// <summary>
    /// The place to ask for, so that the next window stands where this one does. On Linux a window that isn't shown yet
    /// knows nothing of the frame around it, and its place is taken as that of the frame.
    /// </summary>
    public static Point PlaceToAskFor(GameWindow window)
    {
        if (!OperatingSystem.IsLinux()) return window.Position;
        _ = GetWindowBordersSize(window.Handle, out var top, out var left, out _, out _);
        return window.Position - new Point(left, top);
    }

    /// <summary>Draw without a screen. Only before the first window. Only Linux needs and has a way for it: elsewhere there is a screen.</summary>
    public static void GoOffScreen()
    {
        if (OperatingSystem.IsLinux()) _ = SetEnvironment(DriverVariable, "offscreen", 1);
    }

    /// <summary>The room for windows on each of the screens.</summary>
    public static unsafe IEnumerable<Rectangle> Screens()
    {
        var screens = new List<Rectangle>();
        for (var i = 0; i < GetNumVideoDisplays(); i++)
        {
            Rectangle screen;
            if (GetDisplayUsableBounds(i, &screen) == 0) screens.Add(screen);
        }
        return screens;
    }

    /// <summary>The first screen's dots an inch; 0 where the system doesn't know.</summary>
    public static float Density => GetDisplayDPI(0, out var density, out _, out _) == 0 ? density : 0;

    /// <param name="mouseMoved">Gets the place in the window, also while a button is held and the mouse is outside.</param>
    /// <param name="report">Gets the button of the mouse, whether it went down, and the place in the window.</param>
    /// <param name="fingerTouched">Gets the place in the window as shares of its size, from the upper left.</param>
    /// <param name="windowChanged">The window was uncovered, moved or resized: its picture may be gone.</param>
    public static void WatchEvents(Action<int, int> mouseMoved, Action<int, bool, int, int> report, Action<Finger> fingerTouched, Action windowChanged)
    {
        if (_watch is not null) DeleteEventWatch(_watch, 0); // of an earlier window
        _watch = (_, happened) =>
        {
            var kind = Marshal.ReadInt32(happened);
            if (kind == MouseMoved) mouseMoved(Marshal.ReadInt32(happened, 20), Marshal.ReadInt32(happened, 24));
            if (kind is ButtonWentDown or ButtonWentUp)
                report(Marshal.ReadByte(happened, 16), kind == ButtonWentDown, Marshal.ReadInt32(happened, 20), Marshal.ReadInt32(happened, 24));
            if (kind is FingerWentDown or FingerWentUp or FingerMoved)
            {
                var phase = kind switch { FingerWentDown => FingerPhase.Began, FingerWentUp => FingerPhase.Ended, _ => FingerPhase.Moved };
                fingerTouched(new((int)Marshal.ReadInt64(happened, 16), phase, new(ReadFloat(24), ReadFloat(28))));
            }

            if (kind == WindowChanged) windowChanged();
            return 0;

            float ReadFloat(int place) => BitConverter.Int32BitsToSingle(Marshal.ReadInt32(happened, place));
        };
        AddEventWatch(_watch, 0);
    }

    /// <summary>
    /// Where a driver is missing, Linux screens answer with an error that ends the program by itself. Then the error goes on to whoever asks for
    /// something to draw with. To be called when SDL has started.
    /// </summary>
    public static unsafe void OutliveScreenErrors()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libX11.so.6", out var library)) return;
        if (NativeLibrary.TryGetExport(library, "XSetErrorHandler", out var set))
            _ = ((delegate* unmanaged<delegate* unmanaged<nint, nint, int>, nint>)set)(&GoOn);
    }

    /// <summary>Other programs can take it from there.</summary>
    public static void Copy(string text) => _ = SetClipboardText(text);

    /// <summary>What any program has put there.</summary>
    public static string Paste()
    {
        var text = GetClipboardText();
        try
        {
            return Marshal.PtrToStringUTF8(text) ?? "";
        }
        finally
        {
            Free(text);
        }
    }

    [UnmanagedCallersOnly]
    private static int GoOn(nint screen, nint error) => 0;

    private static string? FirstMissing(params string[] names) => Array.Find(names, name => !NativeLibrary.TryLoad(name, out _));

    private static nint Load(string name, Assembly assembly, DllImportSearchPath? path)
    {
        if (name != Library) return 0;
        var file = OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0";
        return NativeLibrary.Load(file, assembly, path);
    }

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowFlags")]
    private static partial uint GetWindowFlags(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_SetWindowFullscreen")]
    private static partial int SetWindowFullscreen(nint window, uint flags);

    [LibraryImport(Library, EntryPoint = "SDL_MaximizeWindow")]
    private static partial void MaximizeWindow(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_RestoreWindow")]
    private static partial void RestoreWindow(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_RaiseWindow")]
    private static partial void RaiseWindow(nint window);

    [LibraryImport(Library, EntryPoint = "SDL_FlashWindow")]
    private static partial int FlashWindow(nint window, int how);

    [LibraryImport(Library, EntryPoint = "SDL_GetWindowBordersSize")]
    private static partial int GetWindowBordersSize(nint window, out int top, out int left, out int bottom, out int right);

    [LibraryImport(Library, EntryPoint = "SDL_GetCurrentVideoDriver")]
    private static partial nint GetCurrentVideoDriver();

    [LibraryImport(Library, EntryPoint = "SDL_GetNumVideoDisplays")]
    private static partial int GetNumVideoDisplays();

    [LibraryImport(Library, EntryPoint = "SDL_GetDisplayUsableBounds")]
    private static unsafe partial int GetDisplayUsableBounds(int display, Rectangle* bounds);

    [LibraryImport(Library, EntryPoint = "SDL_GetDisplayDPI")]
    private static partial int GetDisplayDPI(int display, out float diagonal, out float across, out float down);

    [LibraryImport(Library, EntryPoint = "SDL_AddEventWatch")]
    private static partial void AddEventWatch(EventWatch watch, nint context);

    [LibraryImport(Library, EntryPoint = "SDL_DelEventWatch")]
    private static partial void DeleteEventWatch(EventWatch watch, nint context);

    [LibraryImport(Library, EntryPoint = "SDL_SetClipboardText", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetClipboardText(string text);

    [LibraryImport(Library, EntryPoint = "SDL_GetClipboardText")]
    private static partial nint GetClipboardText();

    [LibraryImport(Library, EntryPoint = "SDL_free")]
    private static partial void Free(nint memory);

    [LibraryImport(Library, EntryPoint = "SDL_setenv", StringMarshalling = StringMarshalling.Utf8)]
    internal static partial int SetEnvironment(string name, string value, int overwrite);

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate int EventWatch(nint context, nint happened);
}
