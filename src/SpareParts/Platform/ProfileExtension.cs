using System.Globalization;
using System.Web;
using VelModule.Utility;

namespace Tarnwick;

/// <summary>What those know of the player who have brought him here.</summary>
public static class ProfileExtension
{
    private const string ReportTimeKey = "UserStaticsReportTime";

    extension(Profile)
    {
        /// <summary>As servers get it in an address.</summary>
        public static string InstallTimeStr => HttpUtility.UrlEncode($"{Profile.InstallTime.ToExactString()} GMT");

        public static string GetPrefix() => Profile.Prefix;

        public static string IntegrityCheckKey
        {
            get => Preferences.Current.GetString("UserStatics.ICK");
            set => Remember.Set("UserStatics.ICK", value);
        }

        public static string Campaign
        {
            get => Preferences.Current.GetString("Campaign");
            set => Remember.Set("Campaign", value);
        }

        public static string AFSiteID
        {
            get => Preferences.Current.GetString("AFSiteID");
            set => Remember.Set("AFSiteID", value);
        }

        public static string MediaSource
        {
            get => Preferences.Current.GetString("MediaSource");
            set => Remember.Set("MediaSource", value);
        }

        public static string AFKeywords
        {
            get => Preferences.Current.GetString("AFKeywords");
            set => Remember.Set("AFKeywords", value);
        }

        /// <summary>The servers are due to hear of him again, also if nobody can read when.</summary>
        public static bool IsServerReportDate =>
            !DateTime.TryParse(Preferences.Current.GetString(ReportTimeKey), CultureInfo.CurrentCulture, out var due) || DateTime.Now > due;
    }
}
