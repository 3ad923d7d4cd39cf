using System.ComponentModel;
using System.Diagnostics;

namespace Custom;

/// <summary>Shows folders in the program that the computer has for them.</summary>
internal static class FileBrowser
{
    /// <returns>Whether there is such a folder, and a program that shows it.</returns>
    public static bool Open(string folder)
    {
        if (!Directory.Exists(folder)) return false; // a file would be started
        try
        {
            using var browser = Process.Start(new ProcessStartInfo(Path.GetFullPath(folder)) { UseShellExecute = true });
            return true;
        }
        catch (Exception error) when (error is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            return false;
        }
    }
}
