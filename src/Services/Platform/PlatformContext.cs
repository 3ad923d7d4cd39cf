using VelModule.Thornback;
using VelModule.Utility;
using VovUzorudid.Base;
using VovUzorudid.Core;

namespace Tarnwick;

/// <summary>Knows which edition of the game this is, whether it is played for the first time, and when the player comes back to it.</summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class PlatformContext : IModuleContext, IApplicationEventListener
{
    private const string LastPlayedKey = "lastPlayed";

    public static PlatformContext Instance => GameLoop.Current.The<PlatformContext>();

    public static ConfigurationTable ConfigurationTable => ConfigurationTable.Current;

    public static StoreType StoreType => ConfigurationTable.StoreType;

    /// <summary>The game's own name among those of its maker.</summary>
    public static string AppID => ConfigurationTable.Bundle.Split('.')[^1];

    /// <summary>Nobody has put the game aside on this device yet.</summary>
    public bool IsFirstRun { get; private set; }

    /// <summary>Why the game is being left, if it is its own doing: then the next return is none.</summary>
    internal string? RecoverPoint { get; set; }

    public void Initialize()
    {
        IsFirstRun = !Preferences.Current.HasKey(LastPlayedKey);
        Debugger.Info($"{AppID} {Platform.Version}");
        ApplicationEventHelper.AddListener(this);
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
    }
}
