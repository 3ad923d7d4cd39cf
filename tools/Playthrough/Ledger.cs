using System.Globalization;
using System.Text.RegularExpressions;
using Coppermere.Loop;
using Coppermere.Player;
using Coppermere.Storage;
using VovUzorudid.Store;

namespace Coppermere.Playthrough;

/// <summary>A record of the player's possessions in the game's log, to compare with the stored values after the game was killed.</summary>
/// <param name="folder">The game's data folder.</param>
internal sealed partial class Ledger(string folder)
{
    private const string Progress = "levels won";

    // Popups that give their gifts only once: per episode, per day, and in the whole game.
    private static readonly string[] OneTimeGifts = ["EpisodeClearPopup", "DailyRewardPopup", "FreeGiftPopup"];

    private static readonly TimeSpan MaxStoreDelay = TimeSpan.FromSeconds(30); // longest time from a log line until its change is stored, on a busy machine

    private readonly List<Entry> _entries = [];
    private readonly HashSet<(string Item, string Origin, int Occasion)> _gifts = [];
    private Dictionary<string, int> _owned = Read(folder);

    /// <summary>How often fewer items were stored than the log allows.</summary>
    public int Lost { get; private set; }

    /// <summary>How often more items were stored than the log allows, or a one-time gift was given again.</summary>
    public int Doubled { get; private set; }

    public int LevelsWon => _owned[Progress];

    /// <param name="line">A line of the game's log.</param>
    /// <returns>Whether the line reports that a level was won.</returns>
    public bool ReadLine(string line)
    {
        if (Line().Match(line) is not { Success: true } match) return false;
        lock (_entries)
        {
            if (match.Groups["item"].Success)
                _entries.Add(new(match.Groups["item"].Value, Number("before"), Number("after"), match.Groups["origin"].Value, DateTime.UtcNow));
            else if (!match.Groups["level"].Success) _entries.ForEach(entry => entry.IsStored = true);
            else if (Number("level") is var level && LastLogged(Progress) < level) // ignores levels that the player had won before
                _entries.Add(new(Progress, level - 1, level, "", DateTime.UtcNow));
            return match.Groups["level"].Success;
        }

        int Number(string group) => int.Parse(match.Groups[group].ValueSpan, CultureInfo.InvariantCulture);
    }

    /// <summary>Compares the stored values with the log. Call it after the game was killed.</summary>
    public void Compare()
    {
        var (stored, faults) = (Read(folder), Lost + Doubled);
        foreach (var (item, count) in stored)
        {
            var allowed = Allowed(item);
            if (allowed.Contains(count)) continue;
            Console.WriteLine($"{item}: {count} stored, {string.Join(" or ", allowed)} logged");
            if (count < allowed.Min()) Lost++;
            else Doubled++;
        }
        _owned = stored;
        foreach (var gift in _entries.Where(entry => OneTimeGifts.Contains(entry.Origin) && (entry.IsStored || stored[entry.Item] == entry.After)))
        {
            var occasion = 0;
            if (gift.Origin == OneTimeGifts[0]) occasion = LevelsWon;
            else if (gift.Origin == OneTimeGifts[1]) occasion = DateTime.Today.DayOfYear;
            if (_gifts.Add((gift.Item, gift.Origin, occasion))) continue;
            Console.WriteLine($"{gift.Item} from the {gift.Origin} was given twice");
            Doubled++;
        }
        if (Lost + Doubled > faults) _entries.ForEach(Console.WriteLine);
        _entries.Clear();
    }

    private int LastLogged(string item) => _entries.FindLast(entry => entry.Item == item)?.After ?? _owned.GetValueOrDefault(item);

    // Returns the counts that may be stored now. A change may be missing for a short time after it was logged.
    private List<int> Allowed(string item)
    {
        List<int> allowed = [_owned.GetValueOrDefault(item)];
        foreach (var entry in _entries.Where(entry => entry.Item == item))
        {
            if (entry.Before != allowed[^1]) return [allowed[^1]]; // a change wasn't logged: allows only the count before it, so that Compare reports a fault
            if (entry.IsStored || DateTime.UtcNow - entry.LoggedAt > MaxStoreDelay) allowed.Clear();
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
        @"^M\|\d+\|(Wallet: (?<item>\w+) (?<before>\d+) -> (?<after>\d+) \((?<origin>[^)]*)\)"
        + @"|Level (?<level>\d+) has ended: WIN|Preferences are stored)")]
    private static partial Regex Line();

    private sealed record Entry(string Item, int Before, int After, string Origin, DateTime LoggedAt)
    {
        public bool IsStored { get; set; }
    }
}
