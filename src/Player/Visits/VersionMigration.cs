using Tarnwick;
using Utility;
using VelModule.Utility;

namespace Coppermere.Player;

/// <summary>Finds out which version the player had before, and converts the data of earlier versions.</summary>
public sealed class VersionMigration
{
    private const string LastSyncVersionKey = "LAST_SYNC_VERSION_KEY";
    private const string OldHolidayTimer = "BUNDLE_TIMER_KEY_holidaybundle";

    public static VersionMigration Current => GameLoop.Current.GetSingleton<VersionMigration>();

    /// <summary>The player comes from a very early version, and hasn't received the gift for it yet.</summary>
    public bool IsRenewalUpdate { get; private set; }

    public SemanticVersion VersionBefore { get; private set; }

    /// <summary>The game was updated since the last start.</summary>
    public bool NeedShowUpdatePopup { get; private set; }

    /// <summary>The player comes from a version that uploaded less data, so all of it has to be uploaded again.</summary>
    public bool IsNeedAllClientDataUpload { get; set; }

    /// <summary>Version of the game that last ran with the stored data.</summary>
    public static SemanticVersion LastSyncVersion
    {
        get => new(Preferences.Current.GetString(LastSyncVersionKey, PlatformContext.Instance.IsFirstRun ? Platform.Version : "1.0.0"));
        set => PreferenceSaver.Set(LastSyncVersionKey, value.VersionString);
    }

    /// <summary>Called once, at the start. For new players there is nothing to convert.</summary>
    public void CheckSyncVersion()
    {
        var last = LastSyncVersion;
        VersionBefore = last;
        LastSyncVersion = new(Platform.Version);
        if (last < new SemanticVersion("20.1014.00")) EarlySave.Migrate();
        else NeedShowUpdatePopup = last < new SemanticVersion(Platform.Version);
        IsRenewalUpdate = EarlySave.Exists && Gift.Renewal.IsDue();
        IsNeedAllClientDataUpload = last < new SemanticVersion("23.0426.09");
        if (last < new SemanticVersion("21.1215.00")) LocalTimerManager.RemoveTimer(OldHolidayTimer);
    }
}
