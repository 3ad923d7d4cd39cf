using System.Runtime.InteropServices;

namespace Coppermere.Playthrough;

/// <summary>A replacement for the close button of a window, which is missing without a window manager.</summary>
internal static partial class CloseButton
{
    private const int ClientMessage = 33;
    private const int DataFormat = 32; // the message contains 32-bit values

    /// <param name="display">Name of the display, such as ":1".</param>
    public static void Click(string display, nint window)
    {
        var screen = XOpenDisplay(display);
        if (screen == 0) throw new InvalidOperationException($"Cannot open display {display}.");
        var message = new nint[24];
        message[0] = ClientMessage;
        message[4] = window;
        message[5] = XInternAtom(screen, "WM_PROTOCOLS", false);
        message[6] = DataFormat;
        message[7] = XInternAtom(screen, "WM_DELETE_WINDOW", false);
        _ = XSendEvent(screen, window, false, 0, message);
        _ = XCloseDisplay(screen); // this also sends the queued message
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string name);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, [MarshalAs(UnmanagedType.Bool)] bool onlyIfExists);

    [LibraryImport("libX11.so.6")]
    private static partial int XSendEvent(nint display, nint window, [MarshalAs(UnmanagedType.Bool)] bool propagates, nint mask, [In] nint[] message);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
