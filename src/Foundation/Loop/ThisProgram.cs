namespace Coppermere.Loop;

/// <summary>Command line that starts this program again.</summary>
public static class ThisProgram
{
    /// <summary>Arguments before the program's own: the path of the program, if <c>dotnet</c> runs it.</summary>
    public static IEnumerable<string> FirstArguments =>
        Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
}
