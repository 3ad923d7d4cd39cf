using System.Globalization;
using System.Runtime.InteropServices;
using Tarnwick;

namespace VovUzorudid.Crashes;

/// <summary>Writes each crash report to a file of its own, and deletes the oldest ones.</summary>
/// <param name="folder">Other files there may be deleted too, unless their names begin with a letter, as the watchdog's report does.</param>
public sealed class CrashFiles(string folder) : ICrashService
{
    private const int MaxFiles = 20;

    // Version and time of the installation. Read in advance, because crash reports come from all threads.
    private readonly string _installed = $"iv: {Profile.InstallVersion}{Profile.InstallPrefix}, it: {Profile.InstallTime:u}";

    public void Report(string fault, IEnumerable<string> lines)
    {
        Directory.CreateDirectory(folder);
        foreach (var old in Directory.GetFiles(folder).OrderDescending(StringComparer.Ordinal).Skip(MaxFiles - 1)) File.Delete(old);
        File.WriteAllLines(Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:yyyy-MM-dd HH.mm.ss.fff}.txt")),
            [$"{PlatformContext.AppID} {Platform.Version}, {RuntimeInformation.OSDescription}", _installed, "", fault, "", .. lines]);
    }
}
