using System.Runtime.InteropServices;

namespace Coppermere.Stage.Desktop;

/// <summary>
/// Memory that libraries ask for, such as that of pictures where there is no graphics card. Linux soon keeps even large blocks for
/// the program once they are free, with gaps between them: a third of all that it takes.
/// </summary>
internal static partial class LargeBlocks
{
    private const int LeastOwn = -3; // the option that tells from which size on a block comes from the system, and goes back there
    private const int Size = 1 << 20; // bytes

    public static void GoBackWhenFree()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = SetOption(LeastOwn, Size);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // another C library, which has its own ways
        }
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
