using System.Runtime.InteropServices;

namespace Coppermere;

/// <summary>Keeps the player's secrets. Linux systems may lack it: then the runtime would end the game as soon as there is one.</summary>
internal static partial class OpenSsl
{
    public static bool IsMissing => OperatingSystem.IsLinux() && IsAvailable() == 0;

    [LibraryImport("libSystem.Security.Cryptography.Native.OpenSsl", EntryPoint = "CryptoNative_OpenSslAvailable")]
    private static partial int IsAvailable();
}
