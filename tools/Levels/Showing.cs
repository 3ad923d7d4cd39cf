using Dovudaz;

namespace Coppermere.Levels;

internal static class Showing
{
    public static int Run(string[] arguments)
    {
        if (arguments is []) return Command.WrongArguments;
        foreach (var argument in arguments)
        {
            var (level, game) = LevelFile.Read(argument);
            Console.WriteLine(LevelText.Print(level, game));
        }

        return 0;
    }
}
