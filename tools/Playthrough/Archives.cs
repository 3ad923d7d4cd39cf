using System.Buffers.Binary;
using System.IO.Compression;

namespace Coppermere.Playthrough;

/// <summary>Checks the archives for players: each must contain a program that its kind of computer can start.</summary>
internal static class Archives
{
    private const int Executable = 0b001_001_001; // for all users
    private const long MaxBytes = 125_000_000;
    private const string MacProgram = "Coppermere.app/Contents/MacOS/Coppermere";

    private static readonly string[] PartsOfMacProgram = ["Read me.txt", "Coppermere.app/Contents/Info.plist", "Coppermere.app/Contents/Resources/icon.icns"];

    // The first bytes of each program, and the machine code in the headers of its compiled libraries: the processor, XORed with a value for
    // the operating system.
    private static readonly (string Computer, string Program, byte[] Magic, ushort Code)[] All =
    [
        ("linux-x64", "Coppermere", [0x7F, (byte)'E', (byte)'L', (byte)'F'], 0x8664 ^ 0x7B79),
        ("win-x64", "Coppermere.exe", "MZ"u8.ToArray(), 0x8664),
        ("osx-x64", MacProgram, [0xCF, 0xFA, 0xED, 0xFE, 0x07, 0, 0, 1], 0x8664 ^ 0x4644),
        ("osx-arm64", MacProgram, [0xCF, 0xFA, 0xED, 0xFE, 0x0C, 0, 0, 1], 0xAA64 ^ 0x4644),
    ];

    /// <returns>Whether all archives are correct.</returns>
    public static bool Check(string folder)
    {
        var faults = All.Select(target => (target.Computer, Fault: FaultOf(folder, target))).ToArray();
        foreach (var (computer, fault) in faults) Console.WriteLine($"{(fault is null ? "ok    " : "FAILED")} {computer}{(fault is null ? "" : ": " + fault)}");
        return Array.TrueForAll(faults, target => target.Fault is null);
    }

    private static string? FaultOf(string folder, (string Computer, string Program, byte[] Magic, ushort Code) target)
    {
        if (Directory.GetFiles(folder, $"*-{target.Computer}.zip") is not [var file]) return "there is no archive, or more than one";
        if (new FileInfo(file).Length > MaxBytes) return $"{new FileInfo(file).Length / 1e6:0} MB is too large";
        using var archive = ZipFile.OpenRead(file);
        if (archive.GetEntry("Coppermere/" + target.Program) is not { } entry) return $"{target.Program} is missing";
        if (target.Program == MacProgram && Array.Find(PartsOfMacProgram, part => archive.GetEntry("Coppermere/" + part) is null) is { } missing)
            return $"{missing} is missing";
        if (target.Computer != "win-x64" && (entry.ExternalAttributes >> 16 & Executable) != Executable) return $"{target.Program} can't be executed";
        var program = new byte[entry.Length];
        using (var stream = entry.Open()) stream.ReadExactly(program);
        if (!program.AsSpan().StartsWith(target.Magic)) return $"{target.Program} is for another computer";
        var codes = CompiledCode(program).Distinct().ToArray();
        return codes is [var code] && code == target.Code ? null : $"it contains code for {string.Join(", ", codes.Select(code => $"{code:X}"))}, not {target.Code:X}";
    }

    /// <summary>Returns the machine codes of all libraries in the program, except for those that are compiled at run time.</summary>
    private static IEnumerable<ushort> CompiledCode(byte[] program)
    {
        const ushort any = 0x14C;
        byte[] start = [(byte)'M', (byte)'Z', 0x90, 0];
        for (var position = 1; (position = program.AsSpan(position).IndexOf(start) is >= 0 and var next ? position + next : -1) > 0; position++)
        {
            if (position + 0x40 > program.Length) yield break;
            var header = position + (long)BinaryPrimitives.ReadUInt32LittleEndian(program.AsSpan(position + 0x3C));
            if (header + 6 > program.Length || !program.AsSpan((int)header).StartsWith("PE\0\0"u8)) continue;
            if (BinaryPrimitives.ReadUInt16LittleEndian(program.AsSpan((int)header + 4)) is var code && code != any) yield return code;
        }
    }
}
