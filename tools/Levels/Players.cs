using System.Globalization;
using System.Text.Json;
using VelModule.CommonLog;

namespace Coppermere.Levels;

/// <summary>Evaluates the analytics of real players: which levels are too hard, and where players stopped.</summary>
internal static class Players
{
    public static int Run(string[] arguments)
    {
        if (arguments is not [var folder]) return Command.WrongArguments;
        var plays = Directory.GetFiles(folder, "*.txt", SearchOption.AllDirectories)
            .SelectMany(File.ReadLines)
            .Select(Read)
            .OfType<Play>()
            .OrderBy(play => play.Time, StringComparer.Ordinal)
            .GroupBy(play => play.Id) // a game that was killed can log the same play twice: the last entry counts
            .Select(same => same.Last())
            .ToArray();
        var lastPlays = plays.GroupBy(play => play.Player).Select(all => all.Last()).ToArray();

        Console.WriteLine("level  version   players  plays    won  moves left  narrow  stopped here");
        // Versions of the same level stay in the order in which they were played.
        foreach (var level in plays.GroupBy(play => (play.Level, play.Version)).OrderBy(level => level.Key.Level))
        {
            var won = level.Where(play => play.IsWon).ToArray();
            var movesLeft = won.Length == 0 ? "-" : won.Average(play => play.MovesLeft).ToString("0.0", CultureInfo.InvariantCulture);
            var narrow = level.Average(play => play.Narrowness)?.ToString("0.00", CultureInfo.InvariantCulture) ?? "-";
            var stopped = lastPlays.Count(play => (play.Level, play.Version) == level.Key && !play.IsWon);
            Console.WriteLine($"{level.Key.Level,5}  {level.Key.Version,-8}{level.DistinctBy(play => play.Player).Count(),9}{level.Count(),7}"
                + $"{won.Length * 100 / level.Count(),5} %{movesLeft,12}{narrow,8}{stopped,14}");
        }
        Console.WriteLine($"{(lastPlays.Length == 1 ? "1 player has" : $"{lastPlays.Length} players have")} played {plays.Length} times.");
        return 0;
    }

    /// <summary>Reads how a level ended. Returns null for other analytics events, and for incomplete lines after a power cut.</summary>
    private static Play? Read(string line)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(line) is { } log && log.GetValueOrDefault("event") == Constants.ClearInfoEventName
                ? new(log.GetValueOrDefault("logdate") ?? log["time"], log.GetValueOrDefault("vid") ?? log["player"],
                    log["play"], Number(log["level"]), log["result"] == "won", Number(log["moves_left"]))
                {
                    Version = log.GetValueOrDefault("version")?.Split(',')[0] ?? "-", // earlier versions of the game added their own version after a comma
                    Narrowness = log.GetValueOrDefault("narrowness") is { } narrowness ? double.Parse(narrowness, CultureInfo.InvariantCulture) : null,
                }
                : null;
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or FormatException)
        {
            return null;
        }
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private sealed record Play(string Time, string Player, string Id, int Level, bool IsWon, int MovesLeft)
    {
        /// <summary>Version of the level. Earlier versions of the game don't log it.</summary>
        public string Version { get; init; } = "-";

        /// <summary>How close the result was, from 0 to 1. 1: won with the last move, or lost with hardly anything left to do.</summary>
        public double? Narrowness { get; init; }
    }
}
