using System.Buffers.Binary;
using System.IO.Compression;

namespace Coppermere.Playthrough;

/// <summary>Looks into the archives for players: each must hold a program that its computers can start.</summary>
internal static class Archives
{
    private const int Executable = 0b001_001_001; // for everybody
    private const long MostBytes = 125_000_000;
    private const string MacProgram = "Coppermere.app/Contents/MacOS/Coppermere";

    private static readonly string[] PartsOfMacProgram = ["Read me.txt", "Coppermere.app/Contents/Info.plist", "Coppermere.app/Contents/Resources/icon.icns"];

    // How its program begins, and what compiled code in it is marked with: the processor, changed by the system.
    private static readonly (string Computer, string Program, byte[] Magic, ushort Code)[] All =
    [
        ("linux-x64", "Coppermere", [0x7F, (byte)'E', (byte)'L', (byte)'F'], 0x8664 ^ 0x7B79),
        ("win-x64", "Coppermere.exe", "MZ"u8.ToArray(), 0x8664),
        ("osx-x64", MacProgram, [0xCF, 0xFA, 0xED, 0xFE, 0x07, 0, 0, 1], 0x8664 ^ 0x4644),
        ("osx-arm64", MacProgram, [0xCF, 0xFA, 0xED, 0xFE, 0x0C, 0, 0, 1], 0xAA64 ^ 0x4644),
    ];

    /// <returns>Whether all are as they should be.</returns>
    public static bool Look(string folder)
    {
        var faults = All.Select(one => (one.Computer, Fault: FaultOf(folder, one))).ToArray();
        foreach (var (computer, fault) in faults) Console.WriteLine($"{(fault is null ? "ok    " : "FAILED")} {computer}{(fault is null ? "" : ": " + fault)}");
        return Array.TrueForAll(faults, one => one.Fault is null);
    }

    private static string? FaultOf(string folder, (string Computer, string Program, byte[] Magic, ushort Code) one)
    {
        if (Directory.GetFiles(folder, $"*-{one.Computer}.zip") is not [var file]) return "there is no archive, or more than one";
        if (new FileInfo(file).Length > MostBytes) return $"{new FileInfo(file).Length / 1e6:0} MB are too much";
        using var archive = ZipFile.OpenRead(file);
        if (archive.GetEntry("Coppermere/" + one.Program) is not { } entry) return $"{one.Program} is missing";
        if (one.Program == MacProgram && Array.Find(PartsOfMacProgram, part => archive.GetEntry("Coppermere/" + part) is null) is { } missing)
            return $"{missing} is missing";
        if (one.Computer != "win-x64" && (entry.ExternalAttributes >> 16 & Executable) != Executable) return $"{one.Program} can't be executed";
        var program = new byte[entry.Length];
        using (var stream = entry.Open()) stream.ReadExactly(program);
        if (!program.AsSpan().StartsWith(one.Magic)) return $"{one.Program} is for another computer";
        var codes = CompiledCode(program).Distinct().ToArray();
        return codes is [var code] && code == one.Code ? null : $"it holds code for {string.Join(", ", codes.Select(code => $"{code:X}"))}, not {one.Code:X}";
    }

    /// <summary>The marks of all libraries inside, without those that any computer compiles for itself.</summary>
    private static IEnumerable<ushort> CompiledCode(byte[] program)
    {
        const ushort any = 0x14C;
        byte[] start = [(byte)'M', (byte)'Z', 0x90, 0];
        for (var at = 1; (at = program.AsSpan(at).IndexOf(start) is >= 0 and var next ? at + next : -1) > 0; at++)
        {
            if (at + 0x40 > program.Length) yield break;
            var header = at + (long)BinaryPrimitives.ReadUInt32LittleEndian(program.AsSpan(at + 0x3C));
            if (header + 6 > program.Length || !program.AsSpan((int)header).StartsWith("PE\0\0"u8)) continue;
            if (BinaryPrimitives.ReadUInt16LittleEndian(program.AsSpan((int)header + 4)) is var code && code != any) yield return code;
        }
    }
}
