namespace Coppermere.Levels.Tests;

/// <summary>Captures the console output of a command.</summary>
internal static class Output
{
    public static string Of(Action command)
    {
        var (output, console) = (new StringWriter(), Console.Out);
        Console.SetOut(output);
        try
        {
            command();
        }
        finally
        {
            Console.SetOut(console);
        }
        return $"{output}".ReplaceLineEndings("\n");
    }
}
