using Utility;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>Collects coins for each level that is won for the first time. The player can buy them once the bank holds enough.</summary>
public sealed class PiggyBankManager : EventController
{
    public const int BuyRequirementCoins = 200;

    public const string ShopItemId = "piggybank";

    /// <summary>Key of the timer that runs while the piggy bank can hold more coins than usual.</summary>
    public const string MaxUpTimerKey = "PIGGYBANK_MAX_500_TIMER_KEY";

    private const string DidShowFullAnimKey = "PIGGYBANK_DID_SHOW_FULL_ANIM";
    private const string DidShowCanBuyKey = "PIGGYBANK_SHOW_CAN_BUY";
    private const string DidShowIsFullKey = "PIGGYBANK_SHIW_IS_FULL";
    private const string FullGainsTodayKey = "PIGGY_BANK_CLEAR_RIBBON_TODAY_FULL_SHOW_COUNT_KEY";
    private const int UsualMax = 420;
    private const int RaisedMax = 500;
    private const int CoinsForWin = 23;
    private const int CoinsForMove = 2; // coins for each unused move

    /// <summary>Raised with the new number of coins in the bank.</summary>
    public static event Action<int> OnCountChanged
    {
        add => GameLoop.Current.GetSingleton<Listeners>().CountChanged += value;
        remove => GameLoop.Current.GetSingleton<Listeners>().CountChanged -= value;
    }

    /// <summary>Raised when a new bank starts.</summary>
    public static event Action OnPiggyBankReset
    {
        add => GameLoop.Current.GetSingleton<Listeners>().BankReset += value;
        remove => GameLoop.Current.GetSingleton<Listeners>().BankReset -= value;
    }

    public static PiggyBankManager Instance => GameLoop.Current.GetSingleton<PiggyBankManager>();

    /// <summary>Returns whether the player is buying something for money at the moment.</summary>
    internal static Func<bool> IsBuying
    {
        get => field ?? throw new InvalidOperationException("PlayerParts.Connect has to be called first.");
        set;
    }

    public static bool CanBuy => GetCoins() >= BuyRequirementCoins;

    public static bool IsFull => GetCoins() >= GetMaxCoin();

    public static bool IsMaxUp => LocalTimerManager.IsRunning(MaxUpTimerKey);

    /// <summary>How often the player was told today that the bank was already full after a win.</summary>
    public static int FullGainsToday
    {
        get => PreferencesHelper.GetCountToday(FullGainsTodayKey);
        set => PreferencesHelper.AddCountToday(FullGainsTodayKey, value - FullGainsToday);
    }

    public static int GetCoins() => PiggyBankSerializer.GetCoins();

    public static int GetMaxCoin() => IsMaxUp ? RaisedMax : UsualMax;

    public static int GetClearCoinCount(int remainMove) => CoinsForWin + CoinsForMove * remainMove;

    /// <summary>Allows more coins than the limit. <see cref="UpdateTimer"/> removes them later.</summary>
    public static void SetCoins(int coins)
    {
        PiggyBankSerializer.SetCoins(coins);
        GameLoop.Current.GetSingleton<Listeners>().CountChanged?.Invoke(coins);
        Instance.SendRedraw();
    }

    /// <summary>Adds coins, up to the limit.</summary>
    public static void AddCoin(int coins) => SetCoins(Math.Min(GetCoins() + coins, GetMaxCoin()));

    /// <summary>Adds the coins for a level that was won for the first time. Returns null if the bank isn't unlocked yet.</summary>
    public static PiggyBankGain? GainFromLevel(int remainMove)
    {
        if (!Instance.IsOpen) return null;
        var gain = new PiggyBankGain(GetCoins(), GetClearCoinCount(remainMove), IsFull);
        AddCoin(gain.Count);
        return gain;
    }

    // Each of the ShouldAnnounce methods returns true only once for each new piggy bank.

    public static bool ShouldAnnounceOpening() => CanBuy && IsFirstTime(DidShowFullAnimKey);

    public static bool ShouldAnnouncePurchase() => CanBuy && IsFirstTime(DidShowCanBuyKey);

    public static bool ShouldAnnounceFull() => IsFull && IsFirstTime(DidShowIsFullKey);

    public static void AddMax500Time(int minutes) => LocalTimerManager.AddTimeToTimer(MaxUpTimerKey, minutes);

    /// <summary>Called once a second. Removes coins above the limit, but not during a purchase: players get what they have seen.</summary>
    public static void UpdateTimer()
    {
        if (GetCoins() <= GetMaxCoin() || IsBuying()) return;
        Debugger.Info("piggy bank max up time over");
        SetCoins(GetMaxCoin());
    }

    /// <summary>Gives the player the coins, and starts a new bank.</summary>
    public static void Open(int coins)
    {
        Wallet.Gain(Items.Coin, coins, ShopItemId);
        ResetPiggyBank();
    }

    public static void ResetPiggyBank()
    {
        SetCoins(0);
        foreach (var key in (ReadOnlySpan<string>)[DidShowFullAnimKey, DidShowCanBuyKey, DidShowIsFullKey]) PreferencesHelper.SetBool(key, false);
        FullGainsToday = 0;
        GameLoop.Current.GetSingleton<Listeners>().BankReset?.Invoke();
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

    /// <summary>Coins above the limit are removed by <see cref="UpdateTimer"/>.</summary>
    public override void LoadData(UGD data)
    {
        SetCoins(data.pbc);
        if (DateTimeWrapper.NowUtc < data.pbmdt) LocalTimerManager.SetTimer(MaxUpTimerKey, data.pbmdt);
    }

    private static bool IsFirstTime(string key)
    {
        if (PreferencesHelper.GetBool(key)) return false;
        PreferenceSaver.Set(key, true);
        return true;
    }

    private sealed class Listeners
    {
        public Action<int>? CountChanged { get; set; }

        public Action? BankReset { get; set; }
    }
}
