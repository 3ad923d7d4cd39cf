using System.Runtime.InteropServices;

namespace Coppermere;

/// <summary>The library OpenSSL, which encrypts the player's data. If it is missing on Linux, the runtime ends the game at the first use.</summary>
internal static partial class OpenSsl
{
    public static bool IsMissing => OperatingSystem.IsLinux() && IsAvailable() == 0;

    [LibraryImport("libSystem.Security.Cryptography.Native.OpenSsl", EntryPoint = "CryptoNative_OpenSslAvailable")]
    private static partial int IsAvailable();
}
