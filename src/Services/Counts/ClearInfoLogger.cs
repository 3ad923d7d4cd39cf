using Tarnwick;
using Utility;
using VovUzorudid.AnalyticsBase;

namespace VelModule.CommonLog;

/// <summary>Tells how a level was played: at its end, or with the next start if the game is killed before.</summary>
public static class ClearInfoLogger
{
    private const string SaveKey = "ClearInfoLogger_SaveKey";

    /// <summary>Keeps what is to be told if nobody can tell more.</summary>
    public static void SaveLog(EventParameters play)
    {
        if (!Platform.IsTOSAgreed) return;
        SerializeHelper.SaveJson(SaveKey, play.ToStringDictionary());
        Preferences.Current.Save();
    }

    public static void SendLog(EventParameters play)
    {
        AnalyticsHelper.LogEvent(Constants.ClearInfoEventName, play);
        Preferences.Current.DeleteKey(SaveKey);
        Preferences.Current.Save();
    }

    /// <summary>Tells of the level that was being played when the game was killed.</summary>
    public static void SendSavedLog()
    {
        if (SerializeHelper.LoadJson<OrderedDictionary<string, string>>(SaveKey) is { } play) SendLog(EventParameters.CreateFromStringDict(play));
        else Preferences.Current.DeleteKey(SaveKey); // what can't be read never will be
    }
}
