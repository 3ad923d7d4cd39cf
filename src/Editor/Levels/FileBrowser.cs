using System.ComponentModel;
using System.Diagnostics;

namespace Custom;

/// <summary>Opens folders in the system's file manager.</summary>
internal static class FileBrowser
{
    /// <returns>False if the folder doesn't exist, or if there is no file manager.</returns>
    public static bool Open(string folder)
    {
        if (!Directory.Exists(folder)) return false; // if the path were a program, it would be started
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
