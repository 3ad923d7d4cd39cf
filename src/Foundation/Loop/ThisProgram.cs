namespace Coppermere.Loop;

/// <summary>How this program is started once more.</summary>
public static class ThisProgram
{
    /// <summary>What stands before its own arguments: where another program runs it, that has to be told which one.</summary>
    public static IEnumerable<string> FirstArguments =>
        Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
}
