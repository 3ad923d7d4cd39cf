using Dovudaz;

namespace Coppermere.Levels;

internal static class Showing
{
    public static int Run(string[] arguments)
    {
        foreach (var level in arguments) Console.WriteLine(LevelText.Print(LevelFile.Read(level), LevelFile.Game));
        return 0;
    }
}
