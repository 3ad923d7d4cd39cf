using Utility;
using VovUzorudid.Store;
using Timer = Utility.Timer;

namespace HeartSystem;

/// <summary>The lives that lost levels cost: how many there are, and when the next one grows back.</summary>
public static class HeartManager
{
    /// <summary>The timer of the hours in which more lives than usual fit in.</summary>
    public const string BonusMaxKey = "BONUS_MAX_HEART_TIMER_KEY";

    private const string HeartItem = Items.Heart;
    private const string RefillKey = "TIMER_HEART";
    private const string InfiniteKey = "TIMER_INFINITE_HEART";
    private const string BonusMaxValueKey = "BONUS_MAX_HEART_KEY";
    private const string UsedTodayKey = "TODAY_USE_HEART_COUNT_KEY";
    private const int UsualMax = 5;

    private static readonly TimeSpan RefillTime = TimeSpan.FromMinutes(30); // for one life

    /// <summary>Games without lives need none and spend none.</summary>
    public static bool UseHeartSystem
    {
        get => !GameLoop.Current.The<Lives>().AreOff;
        set => GameLoop.Current.The<Lives>().AreOff = !value;
    }

    public static bool IsInfiniteHeart => GetInfiniteHeartTimer() is { IsDone: false };

    /// <summary>More lives than usual fit in, for a while.</summary>
    public static bool IsBonusMaxHeart => GetBonusMaxHearTimer() is { IsDone: false };

    public static bool IsFull => GetHeart() >= GetMaxHeart();

    /// <summary>Null before the first look at the lives.</summary>
    public static Timer? GetHeartTimer() => LocalTimerManager.GetTimer(RefillKey);

    public static Timer? GetInfiniteHeartTimer() => LocalTimerManager.GetTimer(InfiniteKey);

    public static Timer? GetBonusMaxHearTimer() => LocalTimerManager.GetTimer(BonusMaxKey);

    public static int GetMaxHeart() => IsBonusMaxHeart && Preferences.Current.GetInt(BonusMaxValueKey) is (6 or 7) and var max ? max : UsualMax;

    /// <summary>All lives, for who begins. Hours of endless ones that he has already go on.</summary>
    public static void InitializeTimer()
    {
        LocalTimerManager.SetTimer(RefillKey, DateTimeWrapper.NowUtc);
        SetMaxHeart("game_start");
    }

    /// <summary>Brings back one life that is due. After a long absence a few calls bring back all.</summary>
    public static int GetHeart()
    {
        if (GetHeartTimer() is not { } timer)
        {
            InitializeTimer();
            return GetMaxHeart();
        }

        // The clock was ahead, and has been put right.
        if (timer.Span > RefillTime) LocalTimerManager.SetTimer(RefillKey, DateTimeWrapper.NowUtc + RefillTime);

        var missing = GetMaxHeart() - Wallet.GetItemCount(HeartItem);
        if (missing > 0 && timer.IsDone)
        {
            if (missing > 1) LocalTimerManager.SetTimer(RefillKey, timer.DestTimeUtc + RefillTime);
            Wallet.Gain(HeartItem, 1, RefillKey);
        }
        return Wallet.GetItemCount(HeartItem);
    }

    /// <summary>Null when no life is missing.</summary>
    public static DateTime? GetHeartFullTime() =>
        GetMaxHeart() - GetHeart() is > 0 and var missing ? GetHeartTimer()!.DestTimeUtc + (missing - 1) * RefillTime : null;

    public static int GetTodayUseHeart() => PreferencesHelper.GetCountToday(UsedTodayKey);

    public static bool CanUseHeart(int count) => !UseHeartSystem || IsInfiniteHeart || GetHeart() >= count;

    public static void UseHeart(int count, string origin)
    {
        if (!UseHeartSystem || IsInfiniteHeart) return;
        var current = GetHeart();
        Debugger.Assert(current >= count, "INVALID HEART COUNT");
        if (current == GetMaxHeart()) LocalTimerManager.SetTimer(RefillKey, DateTimeWrapper.NowUtc + RefillTime);
        Wallet.Use(HeartItem, count, origin);
        PreferencesHelper.AddCountToday(UsedTodayKey, count);
    }

    /// <summary>No more than fit in.</summary>
    public static void AddHeart(int count, string origin) =>
        Wallet.Gain(HeartItem, Math.Clamp(GetMaxHeart() - GetHeart(), 0, count), origin);

    /// <summary>Fills them up.</summary>
    public static void SetMaxHeart(string origin) => Wallet.Gain(HeartItem, Math.Max(0, GetMaxHeart() - Wallet.GetItemCount(HeartItem)), origin);

    public static void SetInfiniteHeart(DateTime end) => LocalTimerManager.SetTimer(InfiniteKey, end);

    public static void AddInfiniteHeartTime(int minutes) => LocalTimerManager.AddTimeToTimer(InfiniteKey, minutes);

    public static void SetBonusMaxHeartTimer(DateTime end, int max)
    {
        Preferences.Current.SetInt(BonusMaxValueKey, max);
        LocalTimerManager.SetTimer(BonusMaxKey, end);
    }

    /// <summary>Longer, if it goes on already. The last number of lives holds.</summary>
    public static void AddBonusMaxHeartTime(TimeSpan time, int max)
    {
        var left = GetBonusMaxHearTimer() is { IsDone: false } timer ? timer.Span : TimeSpan.Zero;
        SetBonusMaxHeartTimer(DateTimeWrapper.NowUtc + left + time, max);
    }

    /// <summary>Once a second.</summary>
    public static void UpdateTimer()
    {
        if (GetHeart() - GetMaxHeart() is > 0 and var tooMany) UseHeart(tooMany, "Bonus max heart time over");
    }

    public static void SaveData(UGD data)
    {
        if (IsInfiniteHeart) data.ihet = GetInfiniteHeartTimer()!.DestTimeUtc;
        if (IsBonusMaxHeart) (data.bmhet, data.mh) = (GetBonusMaxHearTimer()!.DestTimeUtc, GetMaxHeart());
    }

    /// <summary>What is over changes nothing.</summary>
    public static void LoadData(UGD data)
    {
        if (DateTimeWrapper.NowUtc < data.ihet) SetInfiniteHeart(data.ihet);
        if (DateTimeWrapper.NowUtc < data.bmhet) SetBonusMaxHeartTimer(data.bmhet, data.mh);
    }

    private sealed class Lives
    {
        public bool AreOff { get; set; }
    }
}
