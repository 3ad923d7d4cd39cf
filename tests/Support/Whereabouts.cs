namespace Coppermere.Support;

/// <summary>Where on earth the tests take place: in Greenwich, wherever the computer stands. Who goes elsewhere comes back.</summary>
public static class Whereabouts
{
    public static void GoTo(string zone = "UTC")
    {
        Environment.SetEnvironmentVariable("TZ", zone);
        TimeZoneInfo.ClearCachedData();
    }
}
