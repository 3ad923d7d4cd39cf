using System.Globalization;
using VelModule.CommonLog;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>A wheel of prizes. Each day brings a spin to who has none, and a film brings one more.</summary>
public sealed class DailySpinManager : EventController
{
    private const string Item = Items.Spin;
    private const string Origin = "DailySpinPopup";
    private const string LastGainTimeKey = "DAILY_SPIN_LAST_GAIN_TIME_KEY";
    private const string DoubleChanceCheckKey = "DAILY_SPIN_DOUBLE_CHANCE_CHECK_KEY";
    private const string LastReceivedKey = "DailySpinLastReceivedDate";
    private const int ManyCoins = 100; // who has them wins coins but seldom

    public static DailySpinManager Instance => GameLoop.Current.The<DailySpinManager>();

    /// <summary>A new day's spin is among them as soon as it has begun.</summary>
    public int SpinCount
    {
        get
        {
            if (IsSpinDue) GiveDailySpin();
            return Wallet.GetItemCount(Item);
        }
    }

    protected override string BadgeKey => Item;

    public override int Waiting => IsAvailableLevel ? SpinCount : 0;

    /// <summary>Prizes of other events may bring spins before the player has come to the wheel.</summary>
    public bool CanSpin => Waiting > 0;

    /// <summary>The player was offered a film for one more spin.</summary>
    public static bool DidShowDoubleChanceToday
    {
        get => PreferencesHelper.GetDidToday(DoubleChanceCheckKey);
        set => PreferencesHelper.SetDidToday(DoubleChanceCheckKey, value);
    }

    /// <summary>The wheel has won something today.</summary>
    public static bool ReceivedToday
    {
        get => Preferences.Current.GetString(LastReceivedKey) == WriteToday();
        set => Preferences.Current.SetString(LastReceivedKey, value ? WriteToday() : "");
    }

    /// <summary>When the last free one came.</summary>
    private static DateTime LastGainDateTime
    {
        get => PreferencesHelper.GetDateTime(LastGainTimeKey, default);
        set => PreferencesHelper.SetDateTime(LastGainTimeKey, value);
    }

    private bool IsSpinDue =>
        IsOpen && Wallet.GetItemCount(Item) == 0 && LastGainDateTime.Date < DateTimeWrapper.Today;

    /// <summary>Spins come in many ways.</summary>
    public override void Initialize()
    {
        base.Initialize();
        Wallet.ItemChangedCallback += (item, _) =>
        {
            if (item.Id == Item) SendRedraw();
        };
    }

    /// <summary>Uses a spin, and gives the player what it wins; null when he has none.</summary>
    public RewardInfo? Spin() => SpinCount > 0 && Wallet.Use(Item, 1, Origin) ? Turn() : null;

    /// <summary>Turns the wheel for a film that he has seen.</summary>
    public static RewardInfo SpinForFilm()
    {
        using var operation = new TallymanTransactionLogger(TallymanStatus.EARN_AD);
        return Turn();
    }

    private static RewardInfo Turn()
    {
        var prize = (Wallet.GetItemCount(Items.Coin) < ManyCoins ? RewardTables.Wheel : RewardTables.WheelOfRich).Pick()!;
        ReceivedToday = true;
        RewardManager.GiveRewards([prize], Origin); // stores the used spin as well
        return prize;
    }

    /// <summary>Adds spins that have been paid for.</summary>
    public static void AddSpinItem(int count) => Wallet.Gain(Item, count, Origin);

    public override void SaveData(UGD data) => data.ldsdc = LastGainDateTime;

    public override void LoadData(UGD data) => LastGainDateTime = data.ldsdc;

    private static string WriteToday() => DateTimeWrapper.Today.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    private static void GiveDailySpin()
    {
        LastGainDateTime = DateTimeWrapper.Now;
        Wallet.Gain(Item, 1, TallymanWhere.DAILY);
    }
}
