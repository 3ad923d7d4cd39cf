using System.Runtime.InteropServices;

namespace Coppermere.Stage.Desktop;

/// <summary>
/// Memory that libraries ask for, such as that of pictures where there is no graphics card. Linux keeps much of it for the program
/// when it is free again: a third of all that it takes.
/// </summary>
internal static partial class LibraryMemory
{
    private const int LeastOfItsOwn = -3; // the option that tells from which size on a block comes from the system, and goes back there
    private const int LargeBlock = 1 << 20; // bytes

    /// <summary>From now on large blocks go back as soon as they are free.</summary>
    public static void ReturnLargeBlocks() => Ask(() => SetOption(LeastOfItsOwn, LargeBlock));

    /// <summary>Gives back all that is free now.</summary>
    public static void ReturnAll() => Ask(() => Trim(0));

    private static void Ask(Func<int> library)
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = library();
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // another C library, which has its own ways
        }
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);

    [LibraryImport("libc.so.6", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint keep);
}
