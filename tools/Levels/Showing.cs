using Dovudaz;

namespace Coppermere.Levels;

internal static class Showing
{
    public static int Run(string[] arguments)
    {
        try
        {
            foreach (var level in arguments) Console.WriteLine(LevelText.Print(LevelFile.Read(level), LevelFile.Game));
            return 0;
        }
        catch (FormatException error)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }
}
