using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using VelModule.Thornback;
using VelModule.Utility;
using VovUzorudid.Base;
using VovUzorudid.Core;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace Tarnwick;

/// <summary>Identifies this edition of the game, and tracks pauses and returns of the player.</summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class PlatformContext : IModuleContext, IApplicationEventListener
{
    private const string LastPlayedKey = "lastPlayed";
    private const string MigratedKey = "PC_DATETIME_COMPLETED_MIGRATION";
    private const float FrameRateInterval = 2; // seconds between two measurements

    private static readonly string Separator = new('=', 60);

    private (int Frame, long Time) _countStart;

    public static PlatformContext Instance => GameLoop.Current.GetSingleton<PlatformContext>();

    public static ConfigurationTable ConfigurationTable => ConfigurationTable.Current;

    public static StoreType StoreType => ConfigurationTable.StoreType;

    /// <summary>Last part of the bundle ID, such as "match3".</summary>
    public static string AppID => ConfigurationTable.Bundle.Split('.')[^1];

    /// <summary>The game's title.</summary>
    public static string AppDisplayName { get; } = typeof(PlatformContext).Assembly.GetCustomAttribute<AssemblyProductAttribute>()?.Product ?? "";

    /// <summary>Stored dates have been converted to the current format.</summary>
    public static bool IsCompletedMigration
    {
        get => PreferencesUtil.GetBool(MigratedKey);
        set => PreferenceSaver.Set(MigratedKey, value);
    }

    /// <summary>Source revision of this build. Empty if unknown.</summary>
    public string Revision { get; set; } = "";

    /// <summary>Source revision of the code shared with other games.</summary>
    public string SharedRevision { get; set; } = "";

    /// <summary>Before this run, the game had never been paused or closed on this device.</summary>
    public bool IsFirstRun { get; private set; }

    /// <summary>UTC time when the game was last paused before this run. In the first run, the time of its start.</summary>
    public DateTime LastPlayed { get; private set; }

    /// <inheritdoc cref="Profile.InstallTime"/>
    public static DateTime Installed => Profile.InstallTime;

    private string Banner =>
        $"""
        {Separator}
            {AppID} ({NativeInterface.GetBundleIdentifier()}) Version: {NativeInterface.GetBundleVersion()}[r{Revision}/{SharedRevision}]{VidLine}
            Screen - Width: {NativeInterface.GetDeviceSize().X}, Height: {NativeInterface.GetDeviceSize().Y}
        {Separator}
        """;

    private static string VidLine => Debugger.EnableLocalLog ? $"\n\tVID: {Profile.VID}" : "";

    /// <summary>Name of the page that the game has opened outside its window, or null. While it is set, the next return of the player is ignored.</summary>
    internal string? RecoverPoint { get; set; }

    public void Initialize()
    {
        IsFirstRun = !Preferences.Current.HasKey(LastPlayedKey);
        if (!IsFirstRun && !IsCompletedMigration)
        {
            MigrateDateTime(LastPlayedKey);
            IsCompletedMigration = true;
        }
        LastPlayed = PreferencesUtil.GetDateTime(LastPlayedKey, DateTime.UtcNow);
        Debugger.Info(Banner);
        ApplicationEventHelper.AddListener(this);
        CountFrames(GameLoop.Current).Forget();
    }

    /// <summary>Clears <see cref="RecoverPoint"/> when the player is back, so that their next return to the game isn't ignored.</summary>
    public void OnApplicationFocus(bool focused)
    {
        if (focused) RecoverPoint = null;
    }

    public void OnApplicationPause(bool paused)
    {
        if (paused)
        {
            PreferenceSaver.Set(LastPlayedKey, DateTime.UtcNow.ToExactString());
            return;
        }
        if (RecoverPoint is null) Platform.InvokeOnEnterFromApplicationPause();
        RecoverPoint = null;
        Profile.UpdateSessionStartTime();
        StartCount(GameLoop.Current.Clock); // measures the frame rate anew, because no frames were drawn during the pause
    }

    /// <summary>Converts a stored date to the current format. Early versions used the format of the player's locale.</summary>
    internal static void MigrateDateTime(string key)
    {
        var text = Preferences.Current.GetString(key);
        if (text.Length == 0 || text.ToExactDateTimeOrDefault() is not null) return;
        if (DateTime.TryParse(text, CultureInfo.CurrentCulture, out var date)) PreferencesUtil.SetDateTime(key, date);
        else Preferences.Current.DeleteKey(key);
        Debugger.Info($"MigrationDateTime::{key} {(date == default ? "migration parse fail" : date)}");
    }

    /// <summary>Measures the frame rate in real time, because the game's clock slows down on slow machines.</summary>
    private async Task CountFrames(GameLoop loop)
    {
        while (true)
        {
            StartCount(loop.Clock);
            await loop.Waits.Seconds(FrameRateInterval);
            var frames = loop.Clock.FramesDrawn - _countStart.Frame;
            var time = Stopwatch.GetElapsedTime(_countStart.Time);
            if (frames > 0) Profile.UpdateFPSHistory((float)(frames / time.TotalSeconds));
        }
    }

    private void StartCount(Clock clock) => _countStart = (clock.FramesDrawn, Stopwatch.GetTimestamp());
}
