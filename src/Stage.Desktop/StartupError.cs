using System.Runtime.InteropServices;
using VovUzorudid.Diagnostics;

namespace Coppermere.Stage.Desktop;

/// <summary>Tells the player why the game can't start.</summary>
public static partial class StartupError
{
    private const uint ErrorSign = 0x10;

    /// <returns>The exit code for the process.</returns>
    public static int Show(string sentence)
    {
        LogConsole.Write(LogKind.Error, sentence);
        if (OperatingSystem.IsWindows()) _ = MessageBox(0, sentence, null, ErrorSign); // games have no console there
        return 1;
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string? title, uint kind);
}
