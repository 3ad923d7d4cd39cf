using System.Globalization;
using System.Web;
using VelModule.Utility;

namespace Tarnwick;

/// <summary>More data about the player, such as the ad campaign that brought them to the game.</summary>
public static class ProfileExtension
{
    private const string ReportTimeKey = "UserStaticsReportTime";

    extension(Profile)
    {
        /// <summary>Time at which the game was installed, encoded for use in a web address.</summary>
        public static string InstallTimeStr => HttpUtility.UrlEncode($"{Profile.InstallTime.ToExactString()} GMT");

        public static string GetPrefix() => Profile.Prefix;

        public static string IntegrityCheckKey
        {
            get => Preferences.Current.GetString("UserStatics.ICK");
            set => PreferenceSaver.Set("UserStatics.ICK", value);
        }

        public static string Campaign
        {
            get => Preferences.Current.GetString("Campaign");
            set => PreferenceSaver.Set("Campaign", value);
        }

        public static string AFSiteID
        {
            get => Preferences.Current.GetString("AFSiteID");
            set => PreferenceSaver.Set("AFSiteID", value);
        }

        public static string MediaSource
        {
            get => Preferences.Current.GetString("MediaSource");
            set => PreferenceSaver.Set("MediaSource", value);
        }

        public static string AFKeywords
        {
            get => Preferences.Current.GetString("AFKeywords");
            set => PreferenceSaver.Set("AFKeywords", value);
        }

        /// <summary>The next report with the player's statistics to the servers is due. Also true if the stored date can't be read.</summary>
        public static bool IsServerReportDate =>
            !DateTime.TryParse(Preferences.Current.GetString(ReportTimeKey), CultureInfo.CurrentCulture, out var due) || DateTime.Now > due;
    }
}
