using System.Globalization;
using System.Runtime.InteropServices;
using Tarnwick;

namespace VovUzorudid.Crashes;

/// <summary>A file for each report. The oldest ones go.</summary>
/// <param name="folder">Nothing else lies there.</param>
public sealed class CrashFiles(string folder) : ICrashService
{
    private const int Most = 20;

    private readonly string _installed = $"iv: {Profile.InstallVersion}{Profile.InstallPrefix}, it: {Profile.InstallTime:u}"; // reports come from all threads

    public void Report(string fault, IEnumerable<string> lines)
    {
        Directory.CreateDirectory(folder);
        foreach (var old in Directory.GetFiles(folder).OrderDescending(StringComparer.Ordinal).Skip(Most - 1)) File.Delete(old);
        File.WriteAllLines(Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:yyyy-MM-dd HH.mm.ss.fff}.txt")),
            [$"{PlatformContext.AppID} {Platform.Version}, {RuntimeInformation.OSDescription}", _installed, "", fault, "", .. lines]);
    }
}
