using Coppermere.Storage;
using TWCommon;
using VelModule.Utility;

namespace Coppermere.OldToolkit;

/// <summary>
/// Gives a new feature to existing players bit by bit, a share of them each day. New players get it at once. All dates are
/// UTC and stored in the same format for every language.
/// </summary>
public static class IncrementalUpdate
{
    private const string InstalledKey = "installed";

    private static DateTime Now => GameLoop.Current.GetSingleton<PlayerTime>().NowUtc;

    /// <summary>Returns a number from 0 to <paramref name="index"/> - 1 that is always the same on this device.</summary>
    public static int GetSeedIdx(int index)
    {
        Debugger.Assert(index > 0, "IncrementalUpdate.GetSeedIdx index is less than or equal to 0");
        return index > 0 ? TWTool.GetUniqueIndex(index) : 0;
    }

    /// <param name="id">Key of the feature. The date on which this player gets it is stored under this key.</param>
    /// <param name="days">Days over which players get the feature, counted from their first call. Players who installed the game today get it at once.</param>
    public static bool IsActive(string id, int days)
    {
        Debugger.Assert(!string.IsNullOrEmpty(id), "IncrementalUpdate.IsActive id is null or empty");
        if (string.IsNullOrEmpty(id)) return false;
        if (!Preferences.Current.HasKey(id))
        {
            if (Read(InstalledKey) is not { } installed) return false;
            var wait = installed.Date == Now.Date ? 0 : GetSeedIdx(days);
            Preferences.Current.SetString(id, Now.AddDays(wait).ToExactString());
        }
        return Read(id)?.Date <= Now.Date;
    }

    private static DateTime? Read(string key)
    {
        var date = Preferences.Current.GetString(key).ToExactDateTimeOrDefault();
        Debugger.Assert(date is not null, $"IncrementalUpdate.IsActive there is no date under {key}: {Preferences.Current.GetString(key)}");
        return date;
    }
}
