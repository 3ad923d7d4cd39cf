using System.Globalization;
using VelModule.CommonLog;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>A wheel of prizes. Players without spins get a free spin each day, and another for watching a video.</summary>
public sealed class DailySpinManager : EventController
{
    private const string Item = Items.Spin;
    private const string Origin = "DailySpinPopup";
    private const string LastGainTimeKey = "DAILY_SPIN_LAST_GAIN_TIME_KEY";
    private const string DoubleChanceCheckKey = "DAILY_SPIN_DOUBLE_CHANCE_CHECK_KEY";
    private const string LastReceivedKey = "DailySpinLastReceivedDate";
    private const int ManyCoins = 100; // players with this many coins get a wheel that rarely gives coins

    public static DailySpinManager Instance => GameLoop.Current.GetSingleton<DailySpinManager>();

    /// <summary>Number of spins, including the free one of a new day.</summary>
    public int SpinCount
    {
        get
        {
            if (IsSpinDue) GiveDailySpin();
            return Wallet.GetItemCount(Item);
        }
    }

    protected override string BadgeKey => Item;

    public override int PendingCount => IsAvailableLevel ? SpinCount : 0;

    /// <summary>False before the event is unlocked, even if the player has already won spins in other events.</summary>
    public bool CanSpin => PendingCount > 0;

    /// <summary>The player was offered a video for another spin today.</summary>
    public static bool DidShowDoubleChanceToday
    {
        get => PreferencesHelper.GetDidToday(DoubleChanceCheckKey);
        set => PreferencesHelper.SetDidToday(DoubleChanceCheckKey, value);
    }

    public static bool ReceivedToday
    {
        get => Preferences.Current.GetString(LastReceivedKey) == FormatToday();
        set => Preferences.Current.SetString(LastReceivedKey, value ? FormatToday() : "");
    }

    /// <summary>Time when the player last received a free spin.</summary>
    private static DateTime LastGainDateTime
    {
        get => PreferencesHelper.GetDateTime(LastGainTimeKey, default);
        set => PreferencesHelper.SetDateTime(LastGainTimeKey, value);
    }

    private bool IsSpinDue =>
        IsOpen && Wallet.GetItemCount(Item) == 0 && LastGainDateTime.Date < DateTimeWrapper.Today;

    /// <summary>Makes sure that the event's views are updated at midnight, and whenever the number of spins changes.</summary>
    public override void Initialize()
    {
        base.Initialize();
        Wallet.ItemChangedCallback += (item, _) =>
        {
            if (item.Id == Item) SendRedraw();
        };
    }

    /// <summary>Uses a spin, and gives the player the prize. Null if there are no spins.</summary>
    public RewardInfo? Spin() => SpinCount > 0 && Wallet.Use(Item, 1, Origin) ? GivePrize() : null;

    /// <summary>Gives the player a prize. Called after the player has watched a video.</summary>
    public static RewardInfo SpinForVideo()
    {
        using var operation = new TallymanTransactionLogger(TallymanStatus.EARN_AD);
        return GivePrize();
    }

    private static RewardInfo GivePrize()
    {
        var prize = (Wallet.GetItemCount(Items.Coin) < ManyCoins ? RewardTables.Wheel : RewardTables.WheelForRichPlayers).Pick()!;
        ReceivedToday = true;
        RewardManager.GiveRewards([prize], Origin); // GiveRewards also stores that the spin was used
        return prize;
    }

    public static void AddSpinItem(int count) => Wallet.Gain(Item, count, Origin);

    public override void SaveData(UGD data) => data.ldsdc = LastGainDateTime;

    public override void LoadData(UGD data) => LastGainDateTime = data.ldsdc;

    private static string FormatToday() => DateTimeWrapper.Today.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    private static void GiveDailySpin()
    {
        LastGainDateTime = DateTimeWrapper.Now;
        Wallet.Gain(Item, 1, TallymanWhere.DAILY);
    }
}
