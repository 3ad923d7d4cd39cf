using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using System.Text.Json.Serialization;
using VovUzorudid.Mirrorleaf;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>
/// All that a player has besides the records of his levels. Whoever owns a part of it writes that in his SaveData, and takes it
/// back in his LoadData. The names are those that the server knows; yes is 1, and a date that was never set the first one.
/// </summary>
[SuppressMessage("Design", "CA1051", Justification = "It is a form to fill in, and does nothing.")]
public sealed class UGD() : DataObjectBase(Kind)
{
    public const string Kind = "UGD";

    // The levels that were won and tried.
    public int hcli, hali;

    // The wallet.
    public Dictionary<string, int> iitem = [];

    // When this was written down.
    public DateTime lst;

    // Lives without end, more lives than usual, and how many.
    public DateTime ihet, bmhet;
    public int mh;

    // The piggy bank.
    public int pbc;
    public DateTime pbmdt;

    // The task of the day.
    public DateTime cdqd;
    public int dqp, drdqr, dqdd;
    public string? sts;

    // Fruits' day.
    public DateTime ccdd;
    public int cdp, drcdr;

    // Wins in a row.
    public int ws;

    // The gift of the day, and the wheel.
    public int drs;
    public DateTime ldrdc, ldrg, ldsdc;

    // Lives in the mailbox, and bundles for beginners.
    public int mbh, bbbc;

    // The pass.
    public int gs, cpl;
    public int[]? cfri, cpri;
    public int ip;

    // Golden tickets.
    public DateTime lgtpd;
    public int gt, drgtr;

    // Films of the day.
    public int fc;

    // The player has bought something.
    public int ir;

    /// <summary>Coins.</summary>
    [JsonPropertyOrder(1)]
    public int nc => iitem.GetValueOrDefault(Items.Coin);

    // What has no field of its own, by the keys under which it is stored. These are null in games that were kept before there were such lists.

    /// <summary>What happens only once, and has; and all that events count.</summary>
    [JsonPropertyOrder(2)]
    public Dictionary<string, int>? once;

    /// <summary>When that ends which the player has for a while, by its timers.</summary>
    [JsonPropertyOrder(2)]
    public Dictionary<string, DateTime>? times;

    /// <summary>Names and days.</summary>
    [JsonPropertyOrder(2)]
    public Dictionary<string, string>? texts;

    /// <summary>Numbers without a field here. Who owns one knows its name, as each <see cref="Season"/> does.</summary>
    [JsonExtensionData]
    public Dictionary<string, JsonElement> others = [];

    /// <summary>One of the <see cref="others"/>: 0 when there is none.</summary>
    public int this[string name]
    {
        get => others.GetValueOrDefault(name) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt32(out var number) ? number : 0;
        set => others[name] = JsonSerializer.SerializeToElement(value);
    }

    /// <summary>
    /// It may come from a computer whose clock is ahead: no day that is over lies after today, and what runs has as much left as it
    /// had there.
    /// </summary>
    public void ComeToday()
    {
        var (now, then) = (DateTimeWrapper.NowUtc, lst.ToUniversalTime());
        var future = new LostFuture(now, then > now ? then : now);
        (ihet, bmhet, pbmdt) = (future.Move(ihet), future.Move(bmhet), future.Move(pbmdt));
        times = times?.ToDictionary(timer => timer.Key, timer => future.Move(timer.Value));
        texts = texts?.ToDictionary(text => text.Key, text => PreferencesHelper.Move(text.Value, future));
        (lst, cdqd, ccdd, ldrg, ldsdc, lgtpd) = (future.Move(then).ToLocalTime(), Past(cdqd), Past(ccdd), Past(ldrg), Past(ldsdc), Past(lgtpd));

        static DateTime Past(DateTime day) => day < DateTimeWrapper.Tomorrow ? day : DateTimeWrapper.Today;
    }

    public static UGD Read(string json) =>
        JsonSerializer.Deserialize<UGD>(json, Options) is { hcli: <= PlayerInfo.MostLevels, hali: <= PlayerInfo.MostLevels } game
            && game.texts?.ContainsValue(null!) != true
            ? game
            : throw new JsonException("There is no game.");
}
