using System.Text.Json;
using Coppermere.Player;
using Custom;
using Dovudaz;
using Dovudaz.BaseSerializer;

namespace Coppermere.Levels;

/// <summary>Checks levels against the game's rules, and finds tutorials that can't be completed or whose first move doesn't work.</summary>
internal static class Checking
{
    // JSON files in the levels folder that apply to all levels, each with the function that reads it.
    private static readonly (string File, Action<string> Read)[] Tables =
        [("ThemeInfo.json", text => ThemeInfo.Read(text)), ("LevelsDifficulty.json", text => LevelDifficultyHelper.Read(text))];

    public static int Run(string[] arguments)
    {
        var levels = (arguments is [] ? LevelFile.All(LevelFile.Sources) : arguments.SelectMany(LevelFile.InRanges)).ToList();
        AllLevelVerifyResult all = new();
        foreach (var level in levels)
        {
            foreach (var (message, isError) in Check(level))
            {
                Console.WriteLine($"{(isError ? "error" : "warning")}: {message}");
                all.Add(level, message, isError);
            }
        }

        foreach (var message in CheckTables(LevelFile.Sources))
        {
            Console.WriteLine($"error: {message}");
            all.Add(LevelFile.Sources, message, isError: true);
        }

        var paths = levels.Select(LevelFile.PathOf).ToHashSet();
        foreach (var file in Directory.Exists(LevelFile.Sources) ? Directory.GetFiles(LevelFile.Sources, "TutorialData*.json") : [])
        {
            foreach (var message in CheckTutorials(file, tutorial => arguments is [] || paths.Contains(LevelFile.PathOf($"{tutorial.LevelIndex}"))))
            {
                Console.WriteLine($"error: {message}");
                all.Add(file, message, isError: true);
            }
        }

        Console.WriteLine($"{levels.Count} levels, {all.ErrorCount} errors, {all.WarningCount} warnings");
        return all.ErrorCount == 0 ? 0 : 1;
    }

    /// <exception cref="FormatException">The level can't be loaded.</exception>
    public static IEnumerable<(string Message, bool IsError)> Verify(string level, LevelData data, IGameInitializer game)
    {
        var board = new EditGameController(game);
        LevelFile.Load(level, data, board);
        foreach (var rule in board.Initializer.Verifiers)
        {
            var result = rule.CheckLevel(board);
            foreach (var message in result.ErrorMessages) yield return ($"{level}: {rule.Name}: {message}", true);
            foreach (var message in result.WarningMessages) yield return ($"{level}: {rule.Name}: {message}", false);
        }
    }

    /// <summary>Finds damaged JSON files. The game would ignore such a file, and ask players to install the game again.</summary>
    public static IEnumerable<string> CheckTables(string folder)
    {
        foreach (var (name, read) in Tables)
        {
            var file = Path.Combine(folder, name);
            if (File.Exists(file) && FindError(read, File.ReadAllText(file)) is { } damage) yield return $"{file}: {damage}";
        }
    }

    private static string? FindError(Action<string> read, string text)
    {
        try
        {
            read(text);
            return null;
        }
        catch (Exception error) when (error is JsonException or FormatException)
        {
            return error.Message;
        }
    }

    private static IEnumerable<string> CheckTutorials(string file, Func<Tutorial, bool> isSelected)
    {
        try
        {
            var tutorials = TutorialConverter.ConvertData2Info(File.ReadAllText(file)).Where(isSelected).ToList();
            return
            [
                .. from tutorial in tutorials
                   let step = tutorial.ImpossibleStep
                   where step is not null
                   select $"{file}: level {tutorial.LevelIndex}: the step can't be completed: \"{step.Description}\"",
                .. from tutorial in tutorials
                   where HasInvalidFirstMove(tutorial)
                   select $"{file}: level {tutorial.LevelIndex}: the first move that the hand shows doesn't create a match",
            ];
        }
        catch (JsonException error)
        {
            return [$"{file}: {error.Message}"];
        }
    }

    // Whether the first move that the tutorial's hand shows creates no match, for example because the board has grown in the meantime.
    private static bool HasInvalidFirstMove(Tutorial tutorial)
    {
        if (tutorial.Kind != Tutorial.Type.PLAY) return false;
        if (tutorial.InfoList.FirstOrDefault(info => !info.WaitsForClick)?.RequiredMove is not ({ } from, { } to)) return false;
        var level = LevelFile.PathOf($"{tutorial.LevelIndex}");
        if (!File.Exists(level)) return false;

        try
        {
            using var session = LevelFile.Open(level, seed: 1);
            session.StartGame();
            session.Settle();
            var moves = session.GetAllowedMove();
            if (session.GetTile(from.X, from.Y) is { } tile && session.GetTile(to.X, to.Y) is { } other) session.Play(tile, other);
            return session.GetAllowedMove() == moves;
        }
        catch (FormatException)
        {
            return false; // the level is damaged, which was already reported
        }
    }

    private static IEnumerable<(string Message, bool IsError)> Check(string level)
    {
        try
        {
            var (data, game) = LevelFile.Read(level);
            return [.. Verify(level, data, game)];
        }
        catch (Exception error) when (error is FormatException or InvalidDataException)
        {
            return [(error.Message, true)];
        }
    }
}
