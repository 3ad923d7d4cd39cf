using System.Collections;
using System.Runtime.InteropServices;

namespace VelModule.Probeboard;

/// <summary>
/// Speeds up solver runs. The runtime is configured for an even frame rate, which slows down games on several cores. These settings can't
/// be changed while the program runs, so this class restarts it in the same process, which keeps its process id and console.
/// </summary>
public static class SolverRuntime
{
    private const string GcSetting = "DOTNET_gcConcurrent";

    /// <summary>Restarts the program with the faster settings. Returns only if they are already active or can't be changed.</summary>
    /// <param name="arguments">Command-line arguments of the program.</param>
    public static void Enter(string[] arguments)
    {
        if (OperatingSystem.IsWindows() || Environment.GetEnvironmentVariable(GcSetting) is not null || Environment.ProcessPath is not { } program) return;
        var variables = Environment.GetEnvironmentVariables().Cast<DictionaryEntry>().Select(variable => $"{variable.Key}={variable.Value}");
        _ = Execute(program, [program, .. ThisProgram.FirstArguments, .. arguments, null], [.. variables, $"{GcSetting}=0", "DOTNET_TieredPGO=0", null]);
    }

    [DllImport("libc", EntryPoint = "execve", BestFitMapping = false, ThrowOnUnmappableChar = true)]
    private static extern int Execute(string program, string?[] arguments, string?[] variables);
}
