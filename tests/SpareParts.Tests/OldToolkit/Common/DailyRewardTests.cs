using System.Globalization;
using Tarnwick;

namespace Coppermere.OldToolkit.Tests.Common;

public sealed class DailyRewardTests : StageFixture
{
    private readonly CultureInfo _culture = CultureInfo.CurrentCulture;
    private FixedTime _time;

    [SetUp]
    public void ClearPreferences()
    {
        Preferences.Current = new();
        _time = new(hoursEast: 9);
        World.GetSingleton<PlayerTime>().Provider = _time;
    }

    [TearDown]
    public void Restore() => (CultureInfo.CurrentCulture, Preferences.Current) = (_culture, new());

    /// <summary>Day and hour of each visit, followed by the day of the calendar that the player can claim; a dash for none.</summary>
    [TestCase("HOUR_24", false, false, "1:12 1", "2:11 -", "2:13 2", "5:14 5")]
    [TestCase("DAY_1", false, false, "1:23 1", "2:0 2", "2:23 -", "3:0 3", "6:5 6", "9:0 -")]
    [TestCase("DAY_1", false, true, "1:12 1", "7:12 7", "9:12 1", "10:1 2")]
    [TestCase("DAY_1", true, true, "1:12 1", "9:12 2", "10:12 3", "11:1 4", "12:1 5", "13:1 6", "14:1 7", "15:1 1")]
    [TestCase("DAY_1", true, false, "1:12 1", "2:1 2", "3:1 3", "4:1 4", "5:1 5", "6:1 6", "7:1 7", "8:1 -", "9:1 -")]
    [TestCase("DAY_1", false, false, "5:12 1", "4:12 2")] // the player sets the clock back by a day
    public void Each_visit_gives_the_reward_that_is_due(string type, bool isProgressive, bool repeats, params string[] visits)
    {
        (DailyReward.timeType, DailyReward.isProgressive, DailyReward.isRepeatDailyReward) = (Enum.Parse<DailyReward.TIME_TYPE>(type), isProgressive, repeats);
        foreach (var (number, visit) in visits.Index())
        {
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(number % 2 == 0 ? "th-TH" : "en-US"); // Thai and American calendars count years differently
            var numbers = visit.Split(':', ' ');
            _time.Now = new(2024, 5, int.Parse(numbers[0], CultureInfo.InvariantCulture), int.Parse(numbers[1], CultureInfo.InvariantCulture), 5, 0);
            Assert.That(Claim(), Is.EqualTo(numbers[2]), visit);
        }
    }

    [Test]
    public void Calendar_starts_with_the_first_day_after_a_reset()
    {
        _time.Now = new(2024, 5, 1);
        Claim();
        DailyReward.ResetRewardDays();
        DailyReward.MarkTodayReward();
        Assert.That(Preferences.Current.Keys.Where(key => Preferences.Current.GetInt(key) > 0), Is.EqualTo(new[] { "TarnwickDailyReward1" }));
    }

    private static string Claim()
    {
        if (!DailyReward.IsRewardDay()) return "-";
        var day = DailyReward.GetRewardDay();
        DailyReward.MarkTodayReward();
        return day < 0 ? "-" : $"{day}";
    }
}
