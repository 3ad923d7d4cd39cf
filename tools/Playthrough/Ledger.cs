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

    // Presents that come once at a level. The day may not end while this runs.
    private static readonly string[] Once = ["EpisodeClearPopup", "FreeGiftPopup", "DailyRewardPopup"];

    private static readonly TimeSpan LongestFrame = TimeSpan.FromSeconds(2);

    private readonly List<Entry> _entries = [];
    private readonly HashSet<(string Thing, string Origin, int Chest)> _presents = [];
    private Dictionary<string, int> _owned = Read(folder);
    private int _frame;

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
            _frame = Number("frame");
            if (match.Groups["thing"].Success) _entries.Add(new(match.Groups["thing"].Value, Number("before"), Number("after"), match.Groups["origin"].Value, _frame, DateTime.UtcNow));
            if (!match.Groups["level"].Success) return false;
            _entries.Add(new(Progress, Number("level") - 1, Number("level"), "", _frame, DateTime.UtcNow));
            return true;
        }

        int Number(string group) => int.Parse(match.Groups[group].ValueSpan, CultureInfo.InvariantCulture);
    }

    /// <summary>The game is dead.</summary>
    public void Compare()
    {
        var stored = Read(folder);
        foreach (var (thing, count) in stored)
        {
            var allowed = Allowed(thing);
            if (allowed.Contains(count)) continue;
            Console.WriteLine($"{thing}: {count} stored, {string.Join(" or ", allowed)} told");
            if (count < allowed.Min()) Lost++;
            else Doubled++;
        }
        _owned = stored;
        foreach (var (thing, _, after, origin, frame, _) in _entries.Where(entry => Once.Contains(entry.Origin)))
        {
            if (frame == _frame && stored[thing] != after) continue; // it wasn't kept, and may come again
            if (_presents.Add((thing, origin, origin == Once[0] ? LevelsWon : 0))) continue;
            Console.WriteLine($"{thing} from the {origin} came again");
            Doubled++;
        }
        _entries.Clear();
    }

    // A frame is stored before it is shown. Only of the last one the player may have seen nothing yet.
    private List<int> Allowed(string thing)
    {
        List<int> allowed = [_owned.GetValueOrDefault(thing)];
        foreach (var entry in _entries.Where(entry => entry.Thing == thing))
        {
            if (entry.Before != allowed[^1]) return [entry.Before]; // it was not what was stored
            if (entry.Frame < _frame || DateTime.UtcNow - entry.Heard > LongestFrame) allowed.Clear();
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

    [GeneratedRegex(@"^M\|(?<frame>\d+)\|(Wallet: (?<thing>\w+) (?<before>\d+) -> (?<after>\d+) \((?<origin>[^)]*)\)|Level (?<level>\d+) has ended: WIN)?")]
    private static partial Regex Line();

    private sealed record Entry(string Thing, int Before, int After, string Origin, int Frame, DateTime Heard);
}
