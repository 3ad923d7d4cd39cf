using System.Globalization;
using VelModule.Utility;
using VovUzorudid.Base;
using VovUzorudid.Core;

namespace Tarnwick;

/// <summary>Knows since when the game is played on this device, and tells when the player comes back to it.</summary>
public sealed class PlatformContext : IModuleContext, IApplicationEventListener
{
    private const string LastPlayedKey = "lastPlayed";
    private const string InstalledKey = "installed";

    public static PlatformContext Instance => GameLoop.Current.The<PlatformContext>();

    public static ConfigurationTable ConfigurationTable => ConfigurationTable.Current;

    public static StoreType StoreType => ConfigurationTable.StoreType;

    /// <summary>The game's own name among those of its maker.</summary>
    public static string AppID => ConfigurationTable.Bundle.Split('.')[^1];

    /// <summary>Nobody has put the game aside on this device yet.</summary>
    public bool IsFirstRun { get; private set; }

    /// <summary>In universal time.</summary>
    public DateTime Installed { get; private set; }

    /// <summary>Why the game is being left, if it is its own doing: then the next return is none.</summary>
    internal string? RecoverPoint { get; set; }

    public void Initialize()
    {
        IsFirstRun = !Preferences.Current.HasKey(LastPlayedKey);
        Installed = ReadInstalled() ?? DateTime.UtcNow;
        Write(InstalledKey, Installed);

        Debugger.Info($"{AppID} {Platform.Version} ({ConfigurationTable.Bundle})");
        ApplicationEventHelper.AddListener(this);
    }

    public void OnApplicationPause(bool paused)
    {
        if (paused)
        {
            Write(LastPlayedKey, DateTime.UtcNow);
            return;
        }
        if (RecoverPoint is null) Platform.InvokeOnEnterFromApplicationPause();
        RecoverPoint = null;
    }

    private static DateTime? ReadInstalled()
    {
        var text = Preferences.Current.GetString(InstalledKey);
        if (text.ToExactDateTimeOrDefault() is { } exact) return exact;
        return DateTime.TryParse(text, CultureInfo.CurrentCulture, out var date) ? date : null; // as early versions wrote it
    }

    private static void Write(string key, DateTime date)
    {
        Preferences.Current.SetString(key, date.ToExactString());
        Preferences.Current.Save();
    }
}
