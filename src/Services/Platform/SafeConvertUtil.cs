using System.Globalization;

namespace VovUzorudid.Core;

/// <summary>Converts dates to text and back, independent of the locale.</summary>
public static class SafeConvertUtil
{
    private const string Format = "yyyy-MM-dd HH:mm:ss";

    public static string DateTimeToString(DateTime dateTime, string format = Format) => dateTime.ToString(format, CultureInfo.InvariantCulture);

    public static bool TryStringToDateTime(string text, out DateTime result, string format = Format)
    {
        if (DateTime.TryParseExact(text, format, CultureInfo.InvariantCulture, DateTimeStyles.None, out result)) return true;
        Debugger.LogError($"SafeConvertUtil.TryStringToDateTime parse Error : {text}");
        return false;
    }
}
