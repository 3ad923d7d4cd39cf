using Tarnwick;
using VelModule.Utility;
using VovUzorudid.AnalyticsBase;

namespace VelModule.StoreUpdateBase;

/// <summary>Checks whether the player should install a newer version. If the store or the server fails, no update is suggested.</summary>
public static class StoreUpdateChecker
{
    private const string LastVersionKey = "storeupdate_lastversion"; // outdated version that had to be updated; a later start logs whether the player did

    /// <summary>Raised when the check is complete. Passes null if no update is suggested.</summary>
    public static event Action<VersionSuggestion?> OnCheckCompleted
    {
        add => Current.OnCheckCompleted += value;
        remove => Current.OnCheckCompleted -= value;
    }

    /// <summary>Callback that asks the store for its newest version of the game.</summary>
    public static Func<Task<VelVersion>>? StoreVersionGetter { get => Current.StoreVersionGetter; set => Current.StoreVersionGetter = value; }

    /// <summary>Callback that asks the makers' server which versions of the game it suggests.</summary>
    public static Func<Task<IReadOnlyList<VersionSuggestion>>>? VersionSuggestionsGetter
    {
        get => Current.SuggestionsGetter;
        set => Current.SuggestionsGetter = value;
    }

    /// <summary>Opens the store's page or window in which the player can install the update.</summary>
    public static ISystemUpdatePopupHandler? SystemUpdatePopupHandler { get => Current.PopupHandler; set => Current.PopupHandler = value; }

    /// <summary>True from the start of the game until the check is complete.</summary>
    public static bool IsProgressing => Current.IsProgressing;

    /// <summary>The installed version must not be played any longer.</summary>
    public static bool MustUpdate => IsNeedUpdate() && Current.Suggestion is { UpdatePriority: UpdatePriority.MustImmediately };

    private static State Current => GameLoop.Current.GetSingleton<State>();

    private static bool HasSuggestion => Current is { Suggestion: not null, IsDisabled: false };

    /// <summary>The update that the check has found. Null if no update is suggested.</summary>
    public static VersionSuggestion? GetVersionSuggestion() => Current.Suggestion;

    public static bool IsNeedUpdate() => !IsProgressing && HasSuggestion;

    /// <summary>Like <see cref="IsNeedUpdate"/>, but returns true only once.</summary>
    public static bool IsNeedUpdateOnce()
    {
        var isNeeded = IsNeedUpdate();
        DisableStoreUpdate();
        return isNeeded;
    }

    /// <summary>Waits for the end of the check, up to the given time. Returns whether an update is suggested.</summary>
    public static async Task<bool> IsNeedUpdateAsync(float timeOutSeconds)
    {
        var state = Current;
        await GameLoop.Current.Waits.Until(() => !state.IsProgressing, timeOutSeconds);
        return HasSuggestion;
    }

    /// <summary>Suppresses the suggestion until the game is restarted.</summary>
    public static void DisableStoreUpdate() => Current.IsDisabled = true;

    /// <summary>Calls back when the check is complete; immediately if it already is.</summary>
    public static void AddCallback(Action<VersionSuggestion?> onCheckCompleted)
    {
        if (IsProgressing) OnCheckCompleted += onCheckCompleted;
        else onCheckCompleted(Current.Suggestion);
    }

    public static bool IsAvailableSystemUpdatePopup() => SystemUpdatePopupHandler?.IsAvailable() == true;

    public static void ShowSystemUpdatePopup() => SystemUpdatePopupHandler?.Show().Forget();

    public static async Task InitializeAsync(VelVersion installed)
    {
        var state = Current;
        state.IsProgressing = true;
        VelVersion? offered = null;
        if (state is { StoreVersionGetter: { } store, SuggestionsGetter: { } suggestions })
            await Guarded.Call(
                nameof(StoreUpdateChecker),
                async _ => state.Suggestion = SelectMostUrgent(await suggestions(), installed, (offered = await store()).Value));
        state.IsProgressing = false;
        state.RaiseCompleted();
        if (offered is { } version) SendLog(installed, version);
    }

    /// <summary>Returns the most urgent suggestion that is newer than the installed version and, except for testers, available in the store.</summary>
    internal static VersionSuggestion? SelectMostUrgent(IEnumerable<VersionSuggestion> suggestions, VelVersion installed, VelVersion offered) =>
        suggestions
            .Where(suggestion => installed < suggestion.TargetVersion && (Profile.IsEnableCheat || suggestion.TargetVersion <= offered))
            .OrderByDescending(suggestion => suggestion.UpdatePriority).ThenByDescending(suggestion => suggestion.TargetVersion)
            .FirstOrDefault();

    /// <summary>Logs the result of the check, and after a mandatory update whether the player has installed it.</summary>
    private static void SendLog(VelVersion localVersion, VelVersion storeVersion)
    {
        var suggestion = Current.Suggestion ?? new();
        AnalyticsHelper.LogEvent(
            "storeupdate_custom",
            $"isNeeded : {IsNeedUpdate()}",
            $"isTimeOut : {IsProgressing}",
            $"localVer : {localVersion}",
            $"storeVer : {storeVersion}",
            $"suggestVer : {suggestion.TargetVersion}",
            $"suggestPriority : {suggestion.UpdatePriority}",
            $"suggestMsg : {suggestion.Message}");
        if (Preferences.Current.HasKey(LastVersionKey))
        {
            AnalyticsHelper.LogEvent("storeupdate_didupdated", Preferences.Current.GetString(LastVersionKey) != Platform.Version, Platform.Version);
            Preferences.Current.DeleteKey(LastVersionKey);
        }
        if (suggestion.UpdatePriority == UpdatePriority.MustImmediately) PreferenceSaver.Set(LastVersionKey, Platform.Version);
    }

    private sealed class State
    {
        public event Action<VersionSuggestion?>? OnCheckCompleted;

        public Func<Task<VelVersion>>? StoreVersionGetter { get; set; }
        public Func<Task<IReadOnlyList<VersionSuggestion>>>? SuggestionsGetter { get; set; }
        public ISystemUpdatePopupHandler? PopupHandler { get; set; }
        public VersionSuggestion? Suggestion { get; set; }
        public bool IsProgressing { get; set; } = true;
        public bool IsDisabled { get; set; }

        public void RaiseCompleted() => OnCheckCompleted?.Invoke(Suggestion);
    }
}
