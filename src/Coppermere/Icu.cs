using System.Runtime.InteropServices;

namespace Coppermere;

/// <summary>The library ICU, which supports languages. If it is missing on a Linux system, the game runs only in English.</summary>
internal static partial class Icu
{
    /// <summary>Must run first, because the runtime loads ICU as soon as code asks for the player's language or changes the case of letters.</summary>
    /// <returns>Whether ICU is missing.</returns>
    public static bool DisableIfMissing()
    {
        if (!OperatingSystem.IsLinux() || Load() != 0) return false;
        AppContext.SetSwitch("System.Globalization.Invariant", true);
        return true;
    }

    [LibraryImport("libSystem.Globalization.Native", EntryPoint = "GlobalizationNative_LoadICU")]
    private static partial int Load();
}
