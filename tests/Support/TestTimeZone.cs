namespace Coppermere.Support;

/// <summary>Sets the time zone of the tests, which is UTC by default. Tests that change it must change it back.</summary>
public static class TestTimeZone
{
    public static void Set(string zone = "UTC")
    {
        Environment.SetEnvironmentVariable("TZ", zone);
        TimeZoneInfo.ClearCachedData();
    }
}
