namespace Coppermere.Levels.Tests;

/// <summary>What a command writes into the terminal.</summary>
internal static class Told
{
    public static string By(Action command)
    {
        var (told, console) = (new StringWriter(), Console.Out);
        Console.SetOut(told);
        try
        {
            command();
        }
        finally
        {
            Console.SetOut(console);
        }
        return $"{told}".ReplaceLineEndings("\n");
    }
}
