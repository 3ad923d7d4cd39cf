using HeartSystem;
using Tarnwick;

namespace Coppermere.Player;

/// <summary>A reminder that the player sees while the game is closed or in the background.</summary>
/// <param name="Time">By the device's clock.</param>
public sealed record Alarm(string Id, string Message, DateTime Time);

/// <summary>Schedules reminders that invite players back to the game.</summary>
public static class AlarmManager
{
    private const string NotificationsKey = "NOTIF_SETTINGS";
    private const int Evening = 18; // hour of the day for most reminders
    private const int Morning = 11;
    private const int DaysInWeek = 7;
    private const int CheckedStarts = 5; // of this many consecutive starts of a competition, at least one is between morning and evening

    private static readonly TimeSpan LastChance = TimeSpan.FromMinutes(30); // time from the "Last chance" reminder to the end of a competition

    private static readonly Dictionary<int, string> InstallDayPush = new()
    {
        [1] = "Time to play Coppermere!",
        [2] = "Are you ready to travel with Wrenna?",
        [3] = "Come on! It’s time to play Coppermere!",
        [5] = "Wrenna is ready to travel! Are you?",
        [7] = "Need more fun? PLAY NOW",
    };

    private static readonly Dictionary<int, string> ComeBackPush = new()
    {
        [3] = "This game is SWEET! Come back and see!",
        [7] = "Wrenna wants to see you. Come back and play!",
    };

    private static readonly string[] DailyRewardSentences =
    [
        "Don’t forget to claim your daily reward!",
        "Your daily reward is ready! Come and get it!",
        "Play Coppermere, and get your daily reward!",
        "Don’t miss out on your daily reward!",
    ];

    /// <summary>The player wants reminders.</summary>
    public static bool IsEnabled
    {
        get => PreferencesHelper.GetBool(NotificationsKey, true);
        set => PreferenceSaver.Set(NotificationsKey, value);
    }

    /// <summary>Schedules all reminders if <paramref name="enable"/> is true and the player wants reminders. Otherwise cancels all of them.</summary>
    public static void ToggleAlarms(bool enable)
    {
        if (enable && IsEnabled) RegisterAlarms();
        else UnregisterAlarms();
    }

    public static void RegisterAlarms() =>
        GameLoop.Current.App.Reminders.Set(Plan(DateTime.Now, Profile.DaysAfterInstall).Select(alarm => (alarm.Time, alarm.Message)));

    public static void UnregisterAlarms() => GameLoop.Current.App.Reminders.Set([]);

    /// <summary>Returns all reminders for a player who leaves the game now.</summary>
    /// <param name="now">By the device's clock.</param>
    public static IEnumerable<Alarm> Plan(DateTime now, int daysAfterInstall)
    {
        if (HeartManager.UseHeartSystem && HeartManager.GetHeartFullTime() is { } full && full > DateTimeWrapper.NowUtc)
            yield return new("FullHearts", "Your lives are full! Come and play now!", now + (full - DateTimeWrapper.NowUtc));
        var nextEvening = now.Date.AddHours(Evening);
        if (nextEvening <= now || !DailyRewardManager.Instance.CanReceive) nextEvening = nextEvening.AddDays(1);
        if (DailyRewardManager.Instance.IsOpen)
        {
            for (var day = 0; day < DaysInWeek; day++)
                if (!ComeBackPush.ContainsKey(day + 1))
                    yield return new($"DailyReward_{day}", Random.Shared.GetItems(DailyRewardSentences, 1)[0], nextEvening.AddDays(day));
        }

        foreach (var ranking in RankingEvent.All)
            foreach (var (name, message, time) in RemindersOf(Rankings.Of(ranking)))
                if (time > DateTimeWrapper.NowUtc) yield return new($"{ranking.Id}_{name}", message, now + (time - DateTimeWrapper.NowUtc));

        foreach (var (days, message) in ComeBackPush) yield return new($"ComeBack_{days}", message, now.Date.AddDays(days).AddHours(Evening));
        foreach (var (days, message) in InstallDayPush)
            if (now.Date.AddDays(days - daysAfterInstall).AddHours(Morning) is var time && time > now)
                yield return new($"DaysAfterInstall_{days}", message, time);
    }

    /// <summary>Returns reminders for a competition, with their times in UTC.</summary>
    private static (string Name, string Message, DateTime Time)[] RemindersOf(RankingManager ranking) => ranking.GetState() switch
    {
        RankingManager.State.JOINED =>
        [
            ("Half", "Only 3 players can get a medal and rewards! Will it be you?", ranking.EndDate - ranking.Event.Length / 2),
            ("Last", "Last chance to win the prize! Hurry up!", ranking.EndDate - LastChance),
            ("End", "The competition has ended! Come and check your rank!", ranking.EndDate),
        ],
        not RankingManager.State.ENDED when ranking.Event.Plan.IsOpen =>
            [("Start", "A competition starts! Beat other players to get prizes!", NextStart(ranking.Event))],
        _ => [],
    };

    /// <summary>Returns the start of the next competition that starts between morning and evening.</summary>
    private static DateTime NextStart(RankingEvent ranking) =>
        Enumerable.Range(ranking.GetIdByNow() + 1, CheckedStarts).Select(ranking.GetStartDate)
            .First(start => start.ToLocalTime().Hour is >= Morning and <= Evening);
}
