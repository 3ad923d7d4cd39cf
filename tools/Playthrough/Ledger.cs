using System.Globalization;
using System.Text.RegularExpressions;
using Coppermere.Loop;
using Coppermere.Player;
using Coppermere.Storage;
using VovUzorudid.Store;

namespace Coppermere.Playthrough;

/// <summary>Compares the possessions that the game has logged with what is stored after it was killed.</summary>
/// <param name="folder">The game's data folder.</param>
internal sealed partial class Ledger(string folder)
{
    private const string Progress = "levels won";

    // Gifts that players get only once: per level, per day, and ever.
    private static readonly string[] Once = ["EpisodeClearPopup", "DailyRewardPopup", "FreeGiftPopup"];

    private static readonly TimeSpan LongestFrame = TimeSpan.FromSeconds(30); // for a very busy machine

    private readonly List<Entry> _entries = [];
    private readonly HashSet<(string Thing, string Origin, int Occasion)> _gifts = [];
    private Dictionary<string, int> _owned = Read(folder);

    /// <summary>Number of items of which less is stored than the player has seen.</summary>
    public int Lost { get; private set; }

    /// <summary>Number of items of which more is stored.</summary>
    public int Doubled { get; private set; }

    public int LevelsWon => _owned[Progress];

    /// <param name="line">A line of the game's log.</param>
    /// <returns>Whether the line reports that a level was won.</returns>
    public bool ReadLine(string line)
    {
        if (Line().Match(line) is not { Success: true } match) return false;
        lock (_entries)
        {
            if (match.Groups["thing"].Success)
                _entries.Add(new(match.Groups["thing"].Value, Number("before"), Number("after"), match.Groups["origin"].Value, DateTime.UtcNow));
            else if (!match.Groups["level"].Success) _entries.ForEach(entry => entry.IsStored = true);
            else if (Number("level") is var level && LastLogged(Progress) < level) // ignores old levels that are played again
                _entries.Add(new(Progress, level - 1, level, "", DateTime.UtcNow));
            return match.Groups["level"].Success;
        }

        int Number(string group) => int.Parse(match.Groups[group].ValueSpan, CultureInfo.InvariantCulture);
    }

    /// <summary>Compares the stored values with the log. Call it after the game was killed.</summary>
    public void Compare()
    {
        var (stored, faults) = (Read(folder), Lost + Doubled);
        foreach (var (thing, count) in stored)
        {
            var allowed = Allowed(thing);
            if (allowed.Contains(count)) continue;
            Console.WriteLine($"{thing}: {count} stored, {string.Join(" or ", allowed)} logged");
            if (count < allowed.Min()) Lost++;
            else Doubled++;
        }
        _owned = stored;
        foreach (var (thing, _, _, origin, _) in _entries.Where(entry => Once.Contains(entry.Origin) && (entry.IsStored || stored[entry.Thing] == entry.After)))
        {
            if (_gifts.Add((thing, origin, origin == Once[0] ? LevelsWon : origin == Once[1] ? DateTime.Today.DayOfYear : 0))) continue;
            Console.WriteLine($"{thing} from the {origin} was given twice");
            Doubled++;
        }
        if (Lost + Doubled > faults) _entries.ForEach(Console.WriteLine);
        _entries.Clear();
    }

    private int LastLogged(string thing) => _entries.FindLast(entry => entry.Thing == thing)?.After ?? _owned.GetValueOrDefault(thing);

    // Changes that aren't stored yet may be missing, but only for a short time after they were logged.
    private List<int> Allowed(string thing)
    {
        List<int> allowed = [_owned.GetValueOrDefault(thing)];
        foreach (var entry in _entries.Where(entry => entry.Thing == thing))
        {
            if (entry.Before != allowed[^1]) return [allowed[^1]]; // the game started with another count
            if (entry.IsStored || DateTime.UtcNow - entry.LoggedAt > LongestFrame) allowed.Clear();
            allowed.Add(entry.After);
        }
        return allowed;
    }

    /// <summary>Reads the player's stored possessions, by item name.</summary>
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

    private sealed record Entry(string Thing, int Before, int After, string Origin, DateTime LoggedAt)
    {
        public bool IsStored { get; set; }
    }
}
