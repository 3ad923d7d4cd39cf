using System.Reflection;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;

namespace Coppermere.Stage.Desktop;

/// <summary>Functions of the window library SDL that the framework doesn't offer.</summary>
internal static partial class Sdl
{
    public const int LeftButton = 1;
    public const int RightButton = 3;

    private const string Library = "SDL2";
    private const string DriverVariable = "SDL_VIDEODRIVER";
    private const uint MinimizedFlag = 0x40;
    private const uint MaximizedFlag = 0x80;
    private const uint FullScreenFlags = 0x1001; // as large as the desktop, without changing its resolution
    private const int UntilFocused = 2;
    private const int MouseMoved = 0x400;
    private const int ButtonWentDown = 0x401;
    private const int ButtonWentUp = 0x402;
    private const int FingerWentDown = 0x700;
    private const int FingerWentUp = 0x701;
    private const int FingerMoved = 0x702;
    private const int WindowChanged = 0x200;

    private static EventWatch? _watch; // callback for SDL; kept here, so that the garbage collector doesn't remove it

    static Sdl() => NativeLibrary.SetDllImportResolver(typeof(Sdl).Assembly, Load);

    /// <summary>False if SDL draws off screen because there is no display. True if off-screen drawing was requested.</summary>
    public static bool HasScreen
    {
        get
        {
            var driver = Marshal.PtrToStringUTF8(GetCurrentVideoDriver());
            return driver is not ("offscreen" or "dummy") || driver == Environment.GetEnvironmentVariable(DriverVariable);
        }
    }

    /// <summary>First missing library of those that SDL needs for a Linux display; null if all are there.</summary>
    public static string? MissingLibrary => string.IsNullOrEmpty(Environment.GetEnvironmentVariable("DISPLAY")) ? null
        : FirstMissing("libX11.so.6", "libXext.so.6");

    /// <summary>First missing library of those needed for drawing; null if all are there.</summary>
    public static string? MissingGraphics => OperatingSystem.IsLinux() ? FirstMissing("libGL.so.1") : null;

    public static bool IsMinimized(nint window) => (GetWindowFlags(window) & MinimizedFlag) != 0;

    public static WindowState GetWindowState(nint window) => GetWindowFlags(window) switch
    {
        var flags when (flags & FullScreenFlags) == FullScreenFlags => WindowState.FullScreen,
        var flags when (flags & MaximizedFlag) != 0 => WindowState.Maximized,
        _ => WindowState.Free,
    };

    /// <summary>Switches to full screen, a maximized or a normal window. A normal window gets back its previous position and size.</summary>
    public static void SetWindowState(nint window, WindowState state)
    {
        _ = SetWindowFullscreen(window, state == WindowState.FullScreen ? FullScreenFlags : 0);
        if (state == WindowState.Maximized) MaximizeWindow(window);
    }

    /// <summary>Makes the window's taskbar button ask for attention until the player opens the window.</summary>
    public static void RequestAttention(nint window) => _ = FlashWindow(window, UntilFocused);

    /// <summary>Brings the window to the front, even if it is minimized.</summary>
    public static void BringToFront(nint window)
    {
        _ = SetEnvironment("SDL_HINT_FORCE_RAISEWINDOW", "1", 1); // without this setting, Windows only flashes the taskbar button
        if (IsMinimized(window)) RestoreWindow(window);
        RaiseWindow(window);
    }

    /// <summary>
    /// Position to request so that the next window appears where this one is. On Linux, the position of a new window is taken as
    /// that of its frame, whose size isn't known before the window is shown.
    /// </summary>
    public static Point PositionToRequest(GameWindow window)
    {
        if (!OperatingSystem.IsLinux()) return window.Position;
        _ = GetWindowBordersSize(window.Handle, out var top, out var left, out _, out _);
        return window.Position - new Point(left, top);
    }

    /// <summary>Makes SDL draw without a display. Call it before the first window is created. Only Linux needs it.</summary>
    public static void GoOffScreen()
    {
        if (OperatingSystem.IsLinux()) _ = SetEnvironment(DriverVariable, "offscreen", 1);
    }

    /// <summary>Returns the area of each screen that windows can use, without the taskbar.</summary>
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

    /// <summary>Dots per inch of the first screen; 0 if unknown.</summary>
    public static float Density => GetDisplayDPI(0, out var density, out _, out _) == 0 ? density : 0;

    /// <param name="mouseMoved">Receives the position in the window. Also called outside the window while a button is held.</param>
    /// <param name="buttonChanged">Receives the mouse button, whether it was pressed or released, and the position in the window.</param>
    /// <param name="fingerTouched">Receives positions as shares of the window's size, from the upper left.</param>
    /// <param name="windowChanged">The window was uncovered, moved or resized, so its contents may be lost.</param>
    public static void WatchEvents(Action<int, int> mouseMoved, Action<int, bool, int, int> buttonChanged, Action<Finger> fingerTouched, Action windowChanged)
    {
        if (_watch is not null) DeleteEventWatch(_watch, 0); // removes the callbacks of an earlier window
        _watch = (_, data) =>
        {
            var kind = Marshal.ReadInt32(data);
            if (kind == MouseMoved) mouseMoved(Marshal.ReadInt32(data, 20), Marshal.ReadInt32(data, 24));
            if (kind is ButtonWentDown or ButtonWentUp)
                buttonChanged(Marshal.ReadByte(data, 16), kind == ButtonWentDown, Marshal.ReadInt32(data, 20), Marshal.ReadInt32(data, 24));
            if (kind is FingerWentDown or FingerWentUp or FingerMoved)
            {
                var phase = kind switch { FingerWentDown => FingerPhase.Began, FingerWentUp => FingerPhase.Ended, _ => FingerPhase.Moved };
                fingerTouched(new((int)Marshal.ReadInt64(data, 16), phase, new(ReadFloat(24), ReadFloat(28))));
            }

            if (kind == WindowChanged) windowChanged();
            return 0;

            float ReadFloat(int offset) => BitConverter.Int32BitsToSingle(Marshal.ReadInt32(data, offset));
        };
        AddEventWatch(_watch, 0);
    }

    /// <summary>
    /// Ignores errors of the Linux display, which would end the process if a driver is missing. Instead, creating the graphics
    /// device fails with an exception. Call it after SDL has started.
    /// </summary>
    public static unsafe void IgnoreDisplayErrors()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libX11.so.6", out var library)) return;
        if (NativeLibrary.TryGetExport(library, "XSetErrorHandler", out var set))
            _ = ((delegate* unmanaged<delegate* unmanaged<nint, nint, int>, nint>)set)(&IgnoreError);
    }

    /// <summary>Copies text to the clipboard.</summary>
    public static void Copy(string text) => _ = SetClipboardText(text);

    /// <summary>Returns the text on the clipboard.</summary>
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
    private static int IgnoreError(nint screen, nint error) => 0;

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
    private static partial int FlashWindow(nint window, int operation);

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
    private delegate int EventWatch(nint context, nint data);
}
