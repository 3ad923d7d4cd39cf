using Utility;

namespace VovUzorudid.AnalyticsBase;

/// <summary>Stores analytics events that weren't sent before the game ended, and sends them after the next start.</summary>
public static class BackupHandler
{
    private const string BACKUP_LOGS_OBJECT_KEY = "VovUzorudid_BackupLogs_Objects";

    public static void BackupLogEvents(IEnumerable<LogEventBackup> logs)
    {
        SerializeHelper.SaveJson<LogEventBackup[]>(BACKUP_LOGS_OBJECT_KEY, [.. LoadBackupLogs(), .. logs]);
        Preferences.Current.Save();
    }

    /// <summary>Sends the stored events. Called when the first screen is visible.</summary>
    public static void AfterSceneLoad()
    {
        if (!Preferences.Current.HasKey(BACKUP_LOGS_OBJECT_KEY)) return;
        var logs = LoadBackupLogs();
        Clear(); // the events have been read by now; this also deletes those that can't be read
        foreach (var log in logs) log.Send();
    }

    /// <summary>Deletes the stored events, for example when the player withdraws consent.</summary>
    public static void Clear()
    {
        Preferences.Current.DeleteKey(BACKUP_LOGS_OBJECT_KEY);
        Preferences.Current.Save();
    }

    private static IEnumerable<LogEventBackup> LoadBackupLogs() =>
        (SerializeHelper.LoadJson<LogEventBackup?[]>(BACKUP_LOGS_OBJECT_KEY) ?? []).OfType<LogEventBackup>().Where(log => log.eventParamData is not null);

    /// <param name="analyticsType">The sender that hasn't sent the event yet.</param>
    public sealed record LogEventBackup(string eventName, ANALYTICS_TYPE analyticsType, OrderedDictionary<string, string> eventParamData)
    {
        public void Send() => AnalyticsHelper.LogEvent(eventName, EventParameters.CreateFromStringDict(eventParamData), analyticsType);
    }
}
