using System.Globalization;

namespace VelModule.TimeUtility;

public static class TimeSpanExtension
{
    /// <param name="localizedDayFormat">Format with a placeholder for the number of days, which is rounded up.</param>
    /// <param name="localizedEndTimeText">Text after the end. If empty, 00:00:00 is shown.</param>
    public static string ToRemainTimeText(this TimeSpan remainTime, string localizedDayFormat, string? localizedEndTimeText = null)
    {
        if (remainTime.Days > 0) return string.Format(CultureInfo.CurrentCulture, localizedDayFormat, remainTime.Days + 1);
        if (remainTime <= TimeSpan.Zero && !string.IsNullOrWhiteSpace(localizedEndTimeText)) return localizedEndTimeText;
        return $"{remainTime.Hours:00}:{remainTime.Minutes:00}:{remainTime.Seconds:00}";
    }
}
