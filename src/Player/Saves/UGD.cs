using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using System.Text.Json.Serialization;
using VovUzorudid.Mirrorleaf;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>
/// Everything that a player has, except the records of levels. Each class that owns some of these fields writes them in SaveData and reads them in
/// LoadData. The server knows the fields by these names. Booleans are stored as 0 and 1, and unset dates as the earliest date.
/// </summary>
[SuppressMessage("Design", "CA1051", Justification = "Plain data for serialization.")]
public sealed class UGD() : DataObjectBase(Kind)
{
    public const string Kind = "UGD";

    // Highest cleared and highest attempted level.
    public int hcli, hali;

    // Number of items in the wallet, by ID.
    public Dictionary<string, int> iitem = [];

    // Time when the game was saved.
    public DateTime lst;

    // End of unlimited lives, end of the higher maximum of lives, and this maximum.
    public DateTime ihet, bmhet;
    public int mh;

    // Piggy bank: coins, and end of its higher limit.
    public int pbc;
    public DateTime pbmdt;

    // Daily quest: day, progress, whether the reward was taken, days of the week that are done, and timer.
    public DateTime cdqd;
    public int dqp, drdqr, dqdd;
    public string? sts;

    // Fruit day: day, progress, and whether the reward was taken.
    public DateTime ccdd;
    public int cdp, drcdr;

    // Length of the win streak.
    public int ws;

    // Daily reward: position in the round, a date that the game ignores, and day of the last reward. Daily spin: time of the last free spin.
    public int drs;
    public DateTime ldrdc, ldrg, ldsdc;

    // Number of lives in the mailbox, and of purchases of the beginner's bundle.
    public int mbh, bbbc;

    // Pass: stars, level, taken free and premium prizes, and whether the player has bought it.
    public int gs, cpl;
    public int[]? cfri, cpri;
    public int ip;

    // Golden tickets: day, progress, and whether the reward was taken.
    public DateTime lgtpd;
    public int gt, drgtr;

    // Number of videos watched for rewards on the day when the game was saved.
    public int fc;

    // Whether the player has ever bought something.
    public int ir;

    /// <summary>Number of coins.</summary>
    [JsonPropertyOrder(1)]
    public int nc => iitem.GetValueOrDefault(Items.Coin);

    // Values without a field of their own, by their storage keys. Null in games of versions that didn't save them yet.

    /// <summary>Numbers by their storage keys: marks for things that happen only once, and progress in events.</summary>
    [JsonPropertyOrder(2)]
    public Dictionary<string, int>? once;

    /// <summary>End times of running timers, by the timers' storage keys.</summary>
    [JsonPropertyOrder(2)]
    public Dictionary<string, DateTime>? times;

    /// <summary>Texts by their storage keys, such as names and days.</summary>
    [JsonPropertyOrder(2)]
    public Dictionary<string, string>? texts;

    /// <summary>Numbers without a declared field. Only their owners know the names; see <see cref="Season"/>.</summary>
    [JsonExtensionData]
    public Dictionary<string, JsonElement> others = [];

    /// <summary>Reads or writes a number without a declared field, by its name. 0 if it is missing.</summary>
    public int this[string name]
    {
        get => others.GetValueOrDefault(name) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt32(out var number) ? number : 0;
        set => others[name] = JsonSerializer.SerializeToElement(value);
    }

    /// <summary>Corrects the dates of a game from a device whose clock was ahead. Running timers keep their remaining time.</summary>
    public void CorrectDates()
    {
        var (now, then) = (DateTimeWrapper.NowUtc, lst.ToUniversalTime());
        var correction = new ClockCorrection(now, then > now ? then : now);
        (ihet, bmhet, pbmdt) = (correction.Move(ihet), correction.Move(bmhet), correction.Move(pbmdt));
        times = times?.ToDictionary(timer => timer.Key, timer => correction.Move(timer.Value));
        texts = texts?.ToDictionary(text => text.Key, text => PreferencesHelper.Move(text.Value, correction));
        lst = correction.Move(then).ToLocalTime();
        var firstWrongDay = DateTimeWrapper.Today.AddDays(then > now ? 1 : 2); // if the clock was right, tomorrow may have begun in the device's time zone
        cdqd = Limit(cdqd);
        ccdd = Limit(ccdd);
        ldrg = Limit(ldrg);
        ldsdc = Limit(ldsdc);
        lgtpd = Limit(lgtpd);

        DateTime Limit(DateTime day) => day < firstWrongDay ? day : DateTimeWrapper.Today;
    }

    public static UGD Read(string json) =>
        JsonSerializer.Deserialize<UGD>(json, Options) is { hcli: <= PlayerInfo.MaxLevels, hali: <= PlayerInfo.MaxLevels } game
            && game.texts?.ContainsValue(null!) != true
            ? game
            : throw new JsonException("The saved game is invalid.");
}
