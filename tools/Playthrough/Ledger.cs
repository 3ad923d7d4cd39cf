using System.Globalization;
using System.Text.RegularExpressions;
using Coppermere.Loop;
using Coppermere.Player;
using Coppermere.Storage;
using VovUzorudid.Store;

namespace Coppermere.Playthrough;

/// <summary>Holds what the game has told of the player's belongings against what is stored when it is dead.</summary>
/// <param name="folder">In which the game stores.</param>
internal sealed partial class Ledger(string folder)
{
    private const string Progress = "levels won";

    // Presents that come once: at a level, on a day, and at all.
    private static readonly string[] Once = ["EpisodeClearPopup", "DailyRewardPopup", "FreeGiftPopup"];

    private static readonly TimeSpan LongestFrame = TimeSpan.FromSeconds(30); // on a very busy machine

    private readonly List<Entry> _entries = [];
    private readonly HashSet<(string Thing, string Origin, int Occasion)> _presents = [];
    private Dictionary<string, int> _owned = Read(folder);

    /// <summary>Things of which there is less than the player has seen.</summary>
    public int Lost { get; private set; }

    /// <summary>Things of which there is more.</summary>
    public int Doubled { get; private set; }

    public int LevelsWon => _owned[Progress];

    /// <param name="line">Of the game's log.</param>
    /// <returns>Whether it tells that a level is won.</returns>
    public bool Hear(string line)
    {
        if (Line().Match(line) is not { Success: true } match) return false;
        lock (_entries)
        {
            if (match.Groups["thing"].Success)
                _entries.Add(new(match.Groups["thing"].Value, Number("before"), Number("after"), match.Groups["origin"].Value, DateTime.UtcNow));
            else if (!match.Groups["level"].Success) _entries.ForEach(entry => entry.IsStored = true);
            else if (Number("level") is var level && Told(Progress) < level) // or he has played an old one again
                _entries.Add(new(Progress, level - 1, level, "", DateTime.UtcNow));
            return match.Groups["level"].Success;
        }

        int Number(string group) => int.Parse(match.Groups[group].ValueSpan, CultureInfo.InvariantCulture);
    }

    /// <summary>The game is dead.</summary>
    public void Compare()
    {
        var (stored, faults) = (Read(folder), Lost + Doubled);
        foreach (var (thing, count) in stored)
        {
            var allowed = Allowed(thing);
            if (allowed.Contains(count)) continue;
            Console.WriteLine($"{thing}: {count} stored, {string.Join(" or ", allowed)} told");
            if (count < allowed.Min()) Lost++;
            else Doubled++;
        }
        _owned = stored;
        foreach (var (thing, _, _, origin, _) in _entries.Where(entry => Once.Contains(entry.Origin) && (entry.IsStored || stored[entry.Thing] == entry.After)))
        {
            if (_presents.Add((thing, origin, origin == Once[0] ? LevelsWon : origin == Once[1] ? DateTime.Today.DayOfYear : 0))) continue;
            Console.WriteLine($"{thing} from the {origin} came again");
            Doubled++;
        }
        if (Lost + Doubled > faults) _entries.ForEach(Console.WriteLine);
        _entries.Clear();
    }

    private int Told(string thing) => _entries.FindLast(entry => entry.Thing == thing)?.After ?? _owned.GetValueOrDefault(thing);

    // The player may have seen nothing yet of what isn't stored, but soon he will.
    private List<int> Allowed(string thing)
    {
        List<int> allowed = [_owned.GetValueOrDefault(thing)];
        foreach (var entry in _entries.Where(entry => entry.Thing == thing))
        {
            if (entry.Before != allowed[^1]) return [allowed[^1]]; // the game had another count
            if (entry.IsStored || DateTime.UtcNow - entry.Heard > LongestFrame) allowed.Clear();
            allowed.Add(entry.After);
        }
        return allowed;
    }

    /// <summary>What is stored of the player, by the names of things.</summary>
    public static Dictionary<string, int> Read(string folder)
    {
        using var game = new GameLoop();
        Preferences.Current = new(folder);
        var owned = Wallet.Inventory.ToDictionary(item => item.Id, item => item.Count);
        owned[Progress] = PlayerInfo.HighestClearedLevelIndex;
        return owned;
    }

    [GeneratedRegex(
        @"^M\|\d+\|(Wallet: (?<thing>\w+) (?<before>\d+) -> (?<after>\d+) \((?<origin>[^)]*)\)"
        + @"|Level (?<level>\d+) has ended: WIN|Preferences are stored)")]
    private static partial Regex Line();

    private sealed record Entry(string Thing, int Before, int After, string Origin, DateTime Heard)
    {
        public bool IsStored { get; set; }
    }
}
