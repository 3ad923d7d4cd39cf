using Utility;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Keeps what a company hasn't heard yet when the game ends. It is told with the next start.</summary>
public static class BackupHandler
{
    private const string BACKUP_LOGS_OBJECT_KEY = "VovUzorudid_BackupLogs_Objects";

    public static void BackupLogEvents(IEnumerable<LogEventBackup> logs)
    {
        SerializeHelper.SaveJson<LogEventBackup[]>(BACKUP_LOGS_OBJECT_KEY, [.. LoadBackupLogs(), .. logs]);
        Preferences.Current.Save();
    }

    /// <summary>The game can be seen: there is time for the past.</summary>
    public static void AfterSceneLoad()
    {
        if (!Preferences.Current.HasKey(BACKUP_LOGS_OBJECT_KEY)) return;
        var logs = LoadBackupLogs();
        Clear(); // also what can't be read
        foreach (var log in logs) log.Send();
    }

    /// <summary>The player has withdrawn his consent, or all has been told.</summary>
    public static void Clear()
    {
        Preferences.Current.DeleteKey(BACKUP_LOGS_OBJECT_KEY);
        Preferences.Current.Save();
    }

    private static IEnumerable<LogEventBackup> LoadBackupLogs() =>
        (SerializeHelper.LoadJson<LogEventBackup?[]>(BACKUP_LOGS_OBJECT_KEY) ?? []).OfType<LogEventBackup>().Where(log => log.eventParamData is not null);

    /// <param name="analyticsType">Who hasn't heard it.</param>
    /// <param name="eventParamData">All as texts.</param>
    public sealed record LogEventBackup(string eventName, ANALYTICS_TYPE analyticsType, OrderedDictionary<string, string> eventParamData)
    {
        public void Send() => AnalyticsHelper.LogEvent(eventName, EventParameters.CreateFromStringDict(eventParamData), analyticsType);
    }
}
