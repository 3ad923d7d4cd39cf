using System.Runtime.InteropServices;

namespace Coppermere.Stage.Desktop;

/// <summary>
/// Returns memory to the system that native libraries have freed. On Linux, the process would otherwise keep it: about a third
/// of all its memory. On computers without a graphics card, these libraries also store the pictures.
/// </summary>
internal static partial class LibraryMemory
{
    private const int MmapThreshold = -3; // option M_MMAP_THRESHOLD of the C library: larger blocks go back to the system as soon as they are freed
    private const int LargeBlock = 1 << 20; // value for MmapThreshold, in bytes

    /// <summary>From now on, large blocks go back to the system as soon as they are freed.</summary>
    public static void ReturnLargeBlocks() => Call(() => SetOption(MmapThreshold, LargeBlock));

    /// <summary>Gives all freed memory back to the system.</summary>
    public static void ReturnAll() => Call(() => Trim(0));

    private static void Call(Func<int> library)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = library();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // this system's C library doesn't have these functions
        }
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint keep);
}
