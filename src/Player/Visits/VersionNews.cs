using Tarnwick;
using Utility;
using VelModule.Utility;

namespace Coppermere.Player;

/// <summary>What has come since the player was here last. It takes over what earlier versions stored in another way.</summary>
public sealed class VersionNews
{
    private const string LastSyncVersionKey = "LAST_SYNC_VERSION_KEY";
    private const string OfOldHolidays = "BUNDLE_TIMER_KEY_holidaybundle";

    public static VersionNews Current => GameLoop.Current.The<VersionNews>();

    /// <summary>The player comes from a very early version, and deserves thanks until he has them.</summary>
    public bool IsRenewalUpdate { get; private set; }

    /// <summary>The one that the player had until this start.</summary>
    public SemanticVersion VersionBefore { get; private set; }

    /// <summary>There is news since the version that was played last.</summary>
    public bool NeedShowUpdatePopup { get; private set; }

    /// <summary>Earlier versions told servers less than this one: whoever has an account there sends them all that he has.</summary>
    public bool IsNeedAllClientDataUpload { get; set; }

    /// <summary>The one that was here last, and has taken over what was there.</summary>
    public static SemanticVersion LastSyncVersion
    {
        get => new(Preferences.Current.GetString(LastSyncVersionKey, PlatformContext.Instance.IsFirstRun ? Platform.Version : "1.0.0"));
        set => Remember.Set(LastSyncVersionKey, value.VersionString);
    }

    /// <summary>Once, at the start. Who is new has nothing of that.</summary>
    public void CheckSyncVersion()
    {
        var last = LastSyncVersion;
        VersionBefore = last;
        LastSyncVersion = new(Platform.Version);
        if (last < new SemanticVersion("20.1014.00")) EarlySave.Migrate();
        else NeedShowUpdatePopup = last < new SemanticVersion(Platform.Version);
        IsRenewalUpdate = EarlySave.IsThere && Gift.Renewal.IsDue();
        IsNeedAllClientDataUpload = last < new SemanticVersion("23.0426.09");
        if (last < new SemanticVersion("21.1215.00")) LocalTimerManager.RemoveTimer(OfOldHolidays);
    }
}
