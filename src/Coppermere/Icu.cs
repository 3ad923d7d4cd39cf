using System.Runtime.InteropServices;

namespace Coppermere;

/// <summary>Tells languages apart. Linux systems may lack it: then the game speaks as in English, where the runtime would end it.</summary>
internal static partial class Icu
{
    /// <summary>Comes before all else: whoever asks for the player's language first, or for small letters, wakes the runtime.</summary>
    /// <returns>Whether it is missing.</returns>
    public static bool DoWithout()
    {
        if (!OperatingSystem.IsLinux() || Load() != 0) return false;
        AppContext.SetSwitch("System.Globalization.Invariant", true);
        return true;
    }

    [LibraryImport("libSystem.Globalization.Native", EntryPoint = "GlobalizationNative_LoadICU")]
    private static partial int Load();
}
