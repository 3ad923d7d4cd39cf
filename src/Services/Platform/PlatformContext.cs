using System.Diagnostics;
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
    private const float CountSeconds = 2;

    private (int Pictures, long Time) _countedFrom;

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
