using System.Globalization;

namespace VelModule.TimeUtility;

public static class TimeSpanExtension
{
    /// <param name="remainTime">The time until the end.</param>
    /// <param name="localizedDayFormat">With a place for the days, where there are any. A day that has begun counts.</param>
    /// <param name="localizedEndTimeText">For when it is over, if there is such a text.</param>
    public static string ToRemainTimeText(this TimeSpan remainTime, string localizedDayFormat, string? localizedEndTimeText = null)
    {
        if (remainTime.Days > 0) return string.Format(CultureInfo.CurrentCulture, localizedDayFormat, remainTime.Days + 1);
        if (remainTime <= TimeSpan.Zero && !string.IsNullOrWhiteSpace(localizedEndTimeText)) return localizedEndTimeText;
        return $"{remainTime.Hours:00}:{remainTime.Minutes:00}:{remainTime.Seconds:00}";
    }
}
