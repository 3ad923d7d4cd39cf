using Utility;
using VovUzorudid.Store;
using Timer = Utility.Timer;

namespace HeartSystem;

/// <summary>The player's lives. Losing or leaving a level costs one life, and lives refill over time.</summary>
public static class HeartManager
{
    /// <summary>Key of the timer that runs while the player can have more lives than usual.</summary>
    public const string BonusMaxKey = "BONUS_MAX_HEART_TIMER_KEY";

    private const string HeartItem = Items.Heart;
    private const string RefillKey = "TIMER_HEART";
    private const string InfiniteKey = "TIMER_INFINITE_HEART";
    private const string BonusMaxValueKey = "BONUS_MAX_HEART_KEY";
    private const string UsedTodayKey = "TODAY_USE_HEART_COUNT_KEY";
    private const int UsualMax = 5;

    private static readonly TimeSpan RefillTime = TimeSpan.FromMinutes(30); // time to restore one life

    /// <summary>If this is off, levels need no lives.</summary>
    public static bool UseHeartSystem
    {
        get => !GameLoop.Current.GetSingleton<Lives>().AreOff;
        set => GameLoop.Current.GetSingleton<Lives>().AreOff = !value;
    }

    public static bool IsInfiniteHeart => GetInfiniteHeartTimer() is { IsDone: false };

    /// <summary>The player can have more lives than usual at the moment.</summary>
    public static bool IsBonusMaxHeart => GetBonusMaxHearTimer() is { IsDone: false };

    public static bool IsFull => GetHeart() >= GetMaxHeart();

    /// <summary>Timer that ends when the next life is restored. Null until the lives have been read once.</summary>
    public static Timer? GetHeartTimer() => LocalTimerManager.GetTimer(RefillKey);

    public static Timer? GetInfiniteHeartTimer() => LocalTimerManager.GetTimer(InfiniteKey);

    public static Timer? GetBonusMaxHearTimer() => LocalTimerManager.GetTimer(BonusMaxKey);

    public static int GetMaxHeart() => IsBonusMaxHeart && Preferences.Current.GetInt(BonusMaxValueKey) is (6 or 7) and var max ? max : UsualMax;

    /// <summary>Gives a new player all lives. Unlimited lives that are already running continue.</summary>
    public static void InitializeTimer()
    {
        LocalTimerManager.SetTimer(RefillKey, DateTimeWrapper.NowUtc);
        SetMaxHeart("game_start");
    }

    /// <summary>Returns the number of lives. Each call restores at most one life that is due.</summary>
    public static int GetHeart()
    {
        if (GetHeartTimer() is not { } timer)
        {
            InitializeTimer();
            return GetMaxHeart();
        }

        // If the device's clock was ahead and has been corrected, the next life would take too long.
        if (timer.Span > RefillTime) LocalTimerManager.SetTimer(RefillKey, DateTimeWrapper.NowUtc + RefillTime);

        var missing = GetMaxHeart() - Wallet.GetItemCount(HeartItem);
        if (missing > 0 && timer.IsDone)
        {
            if (missing > 1) LocalTimerManager.SetTimer(RefillKey, timer.DestTimeUtc + RefillTime);
            Wallet.Gain(HeartItem, 1, RefillKey);
        }
        return Wallet.GetItemCount(HeartItem);
    }

    /// <summary>Restores all lives that are due. There can be several, for example after the game was closed for some hours.</summary>
    public static void RestoreDueHearts()
    {
        for (var i = GetMaxHeart(); i > 0; i--) GetHeart();
    }

    /// <summary>Time at which the last missing life is restored. Null if no life is missing.</summary>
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

    /// <summary>Adds lives, up to the maximum.</summary>
    public static void AddHeart(int count, string origin) =>
        Wallet.Gain(HeartItem, Math.Clamp(GetMaxHeart() - GetHeart(), 0, count), origin);

    public static void SetMaxHeart(string origin) => Wallet.Gain(HeartItem, Math.Max(0, GetMaxHeart() - Wallet.GetItemCount(HeartItem)), origin);

    public static void SetInfiniteHeart(DateTime end) => LocalTimerManager.SetTimer(InfiniteKey, end);

    public static void AddInfiniteHeartTime(int minutes) => LocalTimerManager.AddTimeToTimer(InfiniteKey, minutes);

    public static void SetBonusMaxHeartTimer(DateTime end, int max)
    {
        Preferences.Current.SetInt(BonusMaxValueKey, max);
        LocalTimerManager.SetTimer(BonusMaxKey, end);
    }

    /// <summary>Raises the maximum number of lives for some time. If it is already raised, the times add up, and the new maximum applies at once.</summary>
    public static void AddBonusMaxHeartTime(TimeSpan time, int max)
    {
        var left = GetBonusMaxHearTimer() is { IsDone: false } timer ? timer.Span : TimeSpan.Zero;
        SetBonusMaxHeartTimer(DateTimeWrapper.NowUtc + left + time, max);
    }

    /// <summary>Called once a second. Takes surplus lives away when the higher maximum has ended.</summary>
    public static void UpdateTimer()
    {
        if (GetHeart() - GetMaxHeart() is > 0 and var surplus) UseHeart(surplus, "Bonus max heart time over");
    }

    public static void SaveData(UGD data)
    {
        if (IsInfiniteHeart) data.ihet = GetInfiniteHeartTimer()!.DestTimeUtc;
        if (IsBonusMaxHeart) (data.bmhet, data.mh) = (GetBonusMaxHearTimer()!.DestTimeUtc, GetMaxHeart());
    }

    /// <summary>Restores unlimited lives and the higher maximum of lives from a saved game, unless their time is over.</summary>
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
