using System.Collections;
using System.Runtime.InteropServices;

namespace VelModule.Probeboard;

/// <summary>
/// The game's runtime is set up for even frames, and that holds up games on other cores. It can't be changed once it runs, so a series
/// that nobody attends starts the program anew in the same process: who waits for it, or ends it, notices nothing.
/// </summary>
public static class RunRuntime
{
    private const string Collector = "DOTNET_gcConcurrent";

    /// <summary>Comes back only where it is so already, or can't be.</summary>
    /// <param name="arguments">The program's own.</param>
    public static void Enter(string[] arguments)
    {
        if (OperatingSystem.IsWindows() || Environment.GetEnvironmentVariable(Collector) is not null || Environment.ProcessPath is not { } program) return;
        var variables = Environment.GetEnvironmentVariables().Cast<DictionaryEntry>().Select(variable => $"{variable.Key}={variable.Value}");
        _ = Execute(program, [program, .. ThisProgram.FirstArguments, .. arguments, null], [.. variables, $"{Collector}=0", "DOTNET_TieredPGO=0", null]);
    }

    [DllImport("libc", EntryPoint = "execve", BestFitMapping = false, ThrowOnUnmappableChar = true)]
    private static extern int Execute(string program, string?[] arguments, string?[] variables);
}
