using System.Globalization;

namespace Tarnwick;

/// <summary>Who the player is to those who brought him here.</summary>
public static partial class Profile
{
    private const string ReportTimeKey = "UserStaticsReportTime";

    public static event Action OnSetEduUserCode
    {
        add => Here.OnSetEduUserCode += value;
        remove => Here.OnSetEduUserCode -= value;
    }

    /// <summary>Made by chance once.</summary>
    public static string UUID => Remembered("UUID", () => $"{Guid.NewGuid()}_GUID");

    /// <summary>Plays at school, and sees no adverts. It holds until the game ends.</summary>
    public static bool IsEduUser => EduUserCode.Length > 0;

    public static string EduUserCode => Here.EduUserCode;

    public static string IntegrityCheckKey
    {
        get => Preferences.Current.GetString("UserStatics.ICK");
        set => Remember.Set("UserStatics.ICK", value);
    }

    public static string Campaign
    {
        get => Preferences.Current.GetString(nameof(Campaign));
        set => Remember.Set(nameof(Campaign), value);
    }

    public static string AFSiteID
    {
        get => Preferences.Current.GetString(nameof(AFSiteID));
        set => Remember.Set(nameof(AFSiteID), value);
    }

    public static string MediaSource
    {
        get => Preferences.Current.GetString(nameof(MediaSource));
        set => Remember.Set(nameof(MediaSource), value);
    }

    public static string AFKeywords
    {
        get => Preferences.Current.GetString(nameof(AFKeywords));
        set => Remember.Set(nameof(AFKeywords), value);
    }

    /// <summary>The servers are due to hear of him again, also if nobody can read when.</summary>
    public static bool IsServerReportDate =>
        !DateTime.TryParse(Preferences.Current.GetString(ReportTimeKey), CultureInfo.CurrentCulture, out var due) || DateTime.Now > due;

    public static void AuthorizeEduUser(string? userCode)
    {
        if (string.IsNullOrEmpty(userCode))
        {
            Debugger.LogWarning("Profile.AuthorizeEduUser::Null or Empty userCode");
            return;
        }
        Here.EduUserCode = userCode;
        Guarded.Raise(Here.OnSetEduUserCode);
    }
}
