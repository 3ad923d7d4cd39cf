using Utility;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>
/// Each level that is won for the first time puts coins into a piggy bank, which the player can't touch. He can buy it once it
/// holds enough of them.
/// </summary>
public sealed class PiggyBankManager : EventController
{
    public const int BuyRequirementCoins = 200;

    public const string ShopItemId = "piggybank";

    /// <summary>While it runs, more coins fit in.</summary>
    public const string MaxUpTimerKey = "PIGGYBANK_MAX_500_TIMER_KEY";

    private const string DidShowFullAnimKey = "PIGGYBANK_DID_SHOW_FULL_ANIM";
    private const string DidShowCanBuyKey = "PIGGYBANK_SHOW_CAN_BUY";
    private const string DidShowIsFullKey = "PIGGYBANK_SHIW_IS_FULL";
    private const string FullGainsTodayKey = "PIGGY_BANK_CLEAR_RIBBON_TODAY_FULL_SHOW_COUNT_KEY";
    private const int UsualMax = 420;
    private const int RaisedMax = 500;
    private const int CoinsForWin = 23;
    private const int CoinsForMove = 2; // that is left

    /// <summary>Hears how many coins the bank holds now.</summary>
    public static event Action<int> OnCountChanged
    {
        add => GameLoop.Current.The<Listeners>().OfCount += value;
        remove => GameLoop.Current.The<Listeners>().OfCount -= value;
    }

    /// <summary>The next bank has begun.</summary>
    public static event Action OnPiggyBankReset
    {
        add => GameLoop.Current.The<Listeners>().OfReset += value;
        remove => GameLoop.Current.The<Listeners>().OfReset -= value;
    }

    public static PiggyBankManager Instance => GameLoop.Current.The<PiggyBankManager>();

    /// <summary>The player is just buying something.</summary>
    internal static Func<bool> IsBuying
    {
        get => field ?? throw new InvalidOperationException("Nobody says whether the player is buying something.");
        set;
    }

    public static bool CanBuy => GetCoins() >= BuyRequirementCoins;

    public static bool IsFull => GetCoins() >= GetMaxCoin();

    public static bool IsMaxUp => LocalTimerManager.IsRunning(MaxUpTimerKey);

    /// <summary>Levels that found the bank full, and told the player so.</summary>
    public static int FullGainsToday
    {
        get => PreferencesHelper.GetCountToday(FullGainsTodayKey);
        set => PreferencesHelper.AddCountToday(FullGainsTodayKey, value - FullGainsToday);
    }

    public static int GetCoins() => PiggyBankSerializer.GetCoins();

    public static int GetMaxCoin() => IsMaxUp ? RaisedMax : UsualMax;

    /// <summary>What a won level is worth.</summary>
    public static int GetClearCoinCount(int remainMove) => CoinsForWin + CoinsForMove * remainMove;

    /// <summary>Even more than fit in, until the next tick.</summary>
    public static void SetCoins(int coins)
    {
        PiggyBankSerializer.SetCoins(coins);
        GameLoop.Current.The<Listeners>().OfCount?.Invoke(coins);
        Instance.SendRedraw();
    }

    /// <summary>No more than fit in.</summary>
    public static void AddCoin(int coins) => SetCoins(Math.Min(GetCoins() + coins, GetMaxCoin()));

    /// <summary>A level was won for the first time. Null as long as there is no bank.</summary>
    public static PiggyBankGain? GainFromLevel(int remainMove)
    {
        if (!Instance.IsOpen) return null;
        var gain = new PiggyBankGain(GetCoins(), GetClearCoinCount(remainMove), IsFull);
        AddCoin(gain.Count);
        return gain;
    }

    // Each of these is true once for every bank.

    public static bool IsNewsThatItOpens() => CanBuy && TellOnce(DidShowFullAnimKey);

    public static bool IsNewsThatItCanBeBought() => CanBuy && TellOnce(DidShowCanBuyKey);

    public static bool IsNewsThatItIsFull() => IsFull && TellOnce(DidShowIsFullKey);

    public static void AddMax500Time(int minutes) => LocalTimerManager.AddTimeToTimer(MaxUpTimerKey, minutes);

    /// <summary>Once a second: what no longer fits in is gone. Who is just buying the bank gets what he has seen in it.</summary>
    public static void UpdateTimer()
    {
        if (GetCoins() <= GetMaxCoin() || IsBuying()) return;
        Debugger.Info("piggy bank max up time over");
        SetCoins(GetMaxCoin());
    }

    /// <summary>The player gets these coins, and the next bank begins.</summary>
    public static void Open(int coins)
    {
        Wallet.Gain(Items.Coin, coins, ShopItemId);
        ResetPiggyBank();
    }

    /// <summary>An empty bank, with all its news to come.</summary>
    public static void ResetPiggyBank()
    {
        SetCoins(0);
        foreach (var news in (ReadOnlySpan<string>)[DidShowFullAnimKey, DidShowCanBuyKey, DidShowIsFullKey]) PreferencesHelper.SetBool(news, false);
        FullGainsToday = 0;
        GameLoop.Current.The<Listeners>().OfReset?.Invoke();
    }

    public override void CountWin(LevelResult result)
    {
        if (result.IsFirstWin) result.PiggyBankGain = GainFromLevel(result.MovesLeft);
    }

    public override void SaveData(UGD data)
    {
        data.pbc = GetCoins();
        if (LocalTimerManager.GetTimer(MaxUpTimerKey) is { IsDone: false } timer) data.pbmdt = timer.DestTimeUtc;
    }

    /// <summary>What no longer fits in goes with the next tick.</summary>
    public override void LoadData(UGD data)
    {
        SetCoins(data.pbc);
        if (DateTimeWrapper.NowUtc < data.pbmdt) LocalTimerManager.SetTimer(MaxUpTimerKey, data.pbmdt);
    }

    private static bool TellOnce(string key)
    {
        if (PreferencesHelper.GetBool(key)) return false;
        Remember.Set(key, true);
        return true;
    }

    private sealed class Listeners
    {
        public Action<int>? OfCount { get; set; }

        public Action? OfReset { get; set; }
    }
}
