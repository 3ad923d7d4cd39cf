using Tarnwick;
using Utility;
using VovUzorudid.AnalyticsBase;

namespace VelModule.CommonLog;

/// <summary>Logs how a level was played: at its end, or at the next start if the game was killed.</summary>
public static class ClearInfoLogger
{
    private const string SaveKey = "ClearInfoLogger_SaveKey";

    /// <summary>Stores the log of the running level, in case the game is killed before the level ends.</summary>
    public static void SaveLog(EventParameters log)
    {
        if (!Platform.IsTOSAgreed) return;
        SerializeHelper.SaveJson(SaveKey, log.ToStringDictionary());
        Preferences.Current.Save();
    }

    public static void SendLog(EventParameters log)
    {
        AnalyticsHelper.LogEvent(Constants.ClearInfoEventName, log);
        Preferences.Current.DeleteKey(SaveKey);
        Preferences.Current.Save();
    }

    /// <summary>Sends the log of a level that was interrupted when the game was killed.</summary>
    public static void SendSavedLog()
    {
        if (SerializeHelper.LoadJson<OrderedDictionary<string, string>>(SaveKey) is { } log) SendLog(EventParameters.CreateFromStringDict(log));
        else Preferences.Current.DeleteKey(SaveKey); // deletes a saved log that can't be read
    }
}
