using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using VelModule.Thornback;
using VelModule.Utility;
using VovUzorudid.Base;
using VovUzorudid.Core;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace Tarnwick;

/// <summary>Knows which edition of the game this is, whether it is played for the first time, and when the player comes back to it.</summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class PlatformContext : IModuleContext, IApplicationEventListener
{
    private const string LastPlayedKey = "lastPlayed";
    private const string MigratedKey = "PC_DATETIME_COMPLETED_MIGRATION";
    private const float CountSeconds = 2;

    private static readonly string Rule = new('=', 60);

    private (int Pictures, long Time) _countedFrom;

    public static PlatformContext Instance => GameLoop.Current.The<PlatformContext>();

    public static ConfigurationTable ConfigurationTable => ConfigurationTable.Current;

    public static StoreType StoreType => ConfigurationTable.StoreType;

    /// <summary>The game's own name among those of its maker.</summary>
    public static string AppID => ConfigurationTable.Bundle.Split('.')[^1];

    /// <summary>The name by which players know the game.</summary>
    public static string AppDisplayName { get; } = typeof(PlatformContext).Assembly.GetCustomAttribute<AssemblyProductAttribute>()?.Product ?? "";

    /// <summary>All dates have the form in which they are stored now.</summary>
    public static bool IsCompletedMigration
    {
        get => PreferencesUtil.GetBool(MigratedKey);
        set => Remember.Set(MigratedKey, value);
    }

    /// <summary>From which sources this was built, for builds that say so.</summary>
    public string Revision { get; set; } = "";

    /// <summary>The sources of what several games share.</summary>
    public string SharedRevision { get; set; } = "";

    /// <summary>Nobody has put the game aside on this device yet.</summary>
    public bool IsFirstRun { get; private set; }

    /// <summary>When the game was put aside before this run, in universal time; now if it never was.</summary>
    public DateTime LastPlayed { get; private set; }

    /// <inheritdoc cref="Profile.InstallTime"/>
    public static DateTime Installed => Profile.InstallTime;

    private string Banner =>
        $"""
        {Rule}
            {AppID} ({NativeInterface.GetBundleIdentifier()}) Version: {NativeInterface.GetBundleVersion()}[r{Revision}/{SharedRevision}]{VidLine}
            Screen - Width: {NativeInterface.GetDeviceSize().X}, Height: {NativeInterface.GetDeviceSize().Y}
        {Rule}
        """;

    private static string VidLine => Debugger.EnableLocalLog ? $"\n\tVID: {Profile.VID}" : "";

    /// <summary>Why the game is being left, if it is its own doing: then the next return is none.</summary>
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

    /// <summary>Back from where the game had sent him: whatever he does next is his own doing.</summary>
    public void OnApplicationFocus(bool focused)
    {
        if (focused) RecoverPoint = null;
    }

    public void OnApplicationPause(bool paused)
    {
        if (paused)
        {
            Remember.Set(LastPlayedKey, DateTime.UtcNow.ToExactString());
            return;
        }
        if (RecoverPoint is null) Platform.InvokeOnEnterFromApplicationPause();
        RecoverPoint = null;
        Profile.UpdateSessionStartTime();
        BeginCount(GameLoop.Current.Clock); // there were no pictures in between
    }

    /// <summary>Gives a stored date its present form. Early versions wrote it as the player's country does.</summary>
    internal static void MigrateDateTime(string key)
    {
        var text = Preferences.Current.GetString(key);
        if (text.Length == 0 || text.ToExactDateTimeOrDefault() is not null) return;
        if (DateTime.TryParse(text, CultureInfo.CurrentCulture, out var date)) PreferencesUtil.SetDateTime(key, date);
        else Preferences.Current.DeleteKey(key);
        Debugger.Info($"MigrationDateTime::{key} {(date == default ? "migration parse fail" : date)}");
    }

    /// <summary>By the machine's own clock: that of the game can't tell a slow machine.</summary>
    private async Task CountFrames(GameLoop loop)
    {
        while (true)
        {
            BeginCount(loop.Clock);
            await loop.Waits.Seconds(CountSeconds);
            var (pictures, time) = (loop.Clock.Pictures - _countedFrom.Pictures, Stopwatch.GetElapsedTime(_countedFrom.Time));
            if (pictures > 0) Profile.UpdateFPSHistory((float)(pictures / time.TotalSeconds));
        }
    }

    private void BeginCount(Clock clock) => _countedFrom = (clock.Pictures, Stopwatch.GetTimestamp());
}
