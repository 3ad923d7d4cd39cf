using Coppermere.Storage;
using TWCommon;
using VelModule.Utility;

namespace Coppermere.OldToolkit;

/// <summary>
/// Brings something new to those who have the game already, a part of them each day. Who installs it that day gets it at once.
/// All dates are universal, and written the same way in every language.
/// </summary>
public static class IncrementalUpdate
{
    private const string InstalledKey = "installed";

    private static DateTime Now => GameLoop.Current.The<PlayerTime>().NowUtc;

    public static int GetSeedIdx(int index)
    {
        Debugger.Assert(index > 0, "IncrementalUpdate.GetSeedIdx index is less than or equal to 0");
        return index > 0 ? TWTool.GetUniqueIndex(index) : 0;
    }

    /// <param name="id">Of what is new. The day on which it comes is kept under it.</param>
    /// <param name="days">After which everybody has it.</param>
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
