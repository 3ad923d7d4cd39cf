using System.Buffers.Binary;
using System.IO.Compression;

namespace Coppermere.Playthrough;

/// <summary>A check of the ZIP archives that players download: each must contain a program that its operating system and processor can run.</summary>
internal static class Archives
{
    private const int Executable = 0b001_001_001; // file permissions in Unix: all users may run the program
    private const long MaxBytes = 125_000_000;
    private const string MacProgram = "Coppermere.app/Contents/MacOS/Coppermere";

    private static readonly string[] PartsOfMacProgram = ["Read me.txt", "Coppermere.app/Contents/Info.plist", "Coppermere.app/Contents/Resources/icon.icns"];

    // For each program: its first bytes, and the machine type in the headers of its compiled libraries. That is a number for the processor,
    // XORed with a value for the operating system.
    private static readonly (string System, string Program, byte[] Magic, ushort MachineType)[] Targets =
    [
        ("linux-x64", "Coppermere", [0x7F, (byte)'E', (byte)'L', (byte)'F'], 0x8664 ^ 0x7B79),
        ("win-x64", "Coppermere.exe", "MZ"u8.ToArray(), 0x8664),
        ("osx-x64", MacProgram, [0xCF, 0xFA, 0xED, 0xFE, 0x07, 0, 0, 1], 0x8664 ^ 0x4644),
        ("osx-arm64", MacProgram, [0xCF, 0xFA, 0xED, 0xFE, 0x0C, 0, 0, 1], 0xAA64 ^ 0x4644),
    ];

    /// <returns>Whether all archives are correct.</returns>
    public static bool Check(string folder)
    {
        var faults = Targets.Select(target => (target.System, Fault: FindFault(folder, target))).ToArray();
        foreach (var (system, fault) in faults) Console.WriteLine($"{(fault is null ? "ok    " : "FAILED")} {system}{(fault is null ? "" : ": " + fault)}");
        return Array.TrueForAll(faults, target => target.Fault is null);
    }

    private static string? FindFault(string folder, (string System, string Program, byte[] Magic, ushort MachineType) target)
    {
        if (Directory.GetFiles(folder, $"*-{target.System}.zip") is not [var file]) return "there is no archive, or more than one";
        if (new FileInfo(file).Length > MaxBytes) return $"{new FileInfo(file).Length / 1e6:0} MB is too large";
        using var archive = ZipFile.OpenRead(file);
        if (archive.GetEntry("Coppermere/" + target.Program) is not { } entry) return $"{target.Program} is missing";
        if (archive.GetEntry("Coppermere/Licenses/Licenses.txt") is null) return "the licenses of the libraries are missing";
        if (target.Program == MacProgram && Array.Find(PartsOfMacProgram, part => archive.GetEntry("Coppermere/" + part) is null) is { } missing)
            return $"{missing} is missing";
        if (target.System != "win-x64" && (entry.ExternalAttributes >> 16 & Executable) != Executable) return $"{target.Program} can't be executed";
        var program = new byte[entry.Length];
        using (var stream = entry.Open()) stream.ReadExactly(program);
        if (!program.AsSpan().StartsWith(target.Magic)) return $"{target.Program} is for another operating system or processor";
        var types = MachineTypesIn(program).Distinct().ToArray();
        return types is [var type] && type == target.MachineType
            ? null
            : $"the machine type of its libraries is {string.Join(", ", types.Select(type => $"{type:X}"))}, not {target.MachineType:X}";
    }

    /// <summary>Returns the machine type of each library in the program, except for libraries that are compiled at run time.</summary>
    private static IEnumerable<ushort> MachineTypesIn(byte[] program)
    {
        const ushort anyProcessor = 0x14C;
        byte[] start = [(byte)'M', (byte)'Z', 0x90, 0];
        var searchFrom = 1; // skips the first byte, because the program itself can begin with the same bytes as a library
        while (program.AsSpan(searchFrom).IndexOf(start) is >= 0 and var distance)
        {
            var position = searchFrom + distance;
            searchFrom = position + 1;
            if (position + 0x40 > program.Length) yield break;
            var header = position + (long)BinaryPrimitives.ReadUInt32LittleEndian(program.AsSpan(position + 0x3C));
            if (header + 6 > program.Length || !program.AsSpan((int)header).StartsWith("PE\0\0"u8)) continue;
            if (BinaryPrimitives.ReadUInt16LittleEndian(program.AsSpan((int)header + 4)) is var type && type != anyProcessor) yield return type;
        }
    }
}
