using System.Runtime.InteropServices;
using VovUzorudid.Diagnostics;

namespace Coppermere.Stage.Desktop;

/// <summary>Tells the player why the game can't start, or has ended.</summary>
public static partial class StartupError
{
    private const uint ErrorIcon = 0x10;

    /// <returns>The exit code for the process.</returns>
    public static int Show(string message)
    {
        LogConsole.Write(LogKind.Error, message);
        if (OperatingSystem.IsWindows()) _ = MessageBox(0, message, null, ErrorIcon); // on Windows, games have no console for the message
        return 1;
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string? title, uint kind);
}
