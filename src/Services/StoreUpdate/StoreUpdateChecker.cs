using Tarnwick;
using VelModule.Utility;
using VovUzorudid.AnalyticsBase;

namespace VelModule.StoreUpdateBase;

/// <summary>Tells whether the player should get a newer version. A store or a server that fails advises nothing.</summary>
public static class StoreUpdateChecker
{
    private const string LastVersionKey = "storeupdate_lastversion"; // of who had to get a newer one

    /// <summary>The check has ended.</summary>
    public static event Action<VersionSuggestion?> OnCheckCompleted
    {
        add => Here.OnCheckCompleted += value;
        remove => Here.OnCheckCompleted -= value;
    }

    /// <summary>Asks for the version that the store offers.</summary>
    public static Func<Task<VelVersion>>? StoreVersionGetter { get => Here.StoreVersionGetter; set => Here.StoreVersionGetter = value; }

    /// <summary>Asks for what the maker advises.</summary>
    public static Func<Task<IReadOnlyList<VersionSuggestion>>>? VersionSuggestionsGetter
    {
        get => Here.SuggestionsGetter;
        set => Here.SuggestionsGetter = value;
    }

    /// <summary>Leads to the newer version.</summary>
    public static ISystemUpdatePopupHandler? SystemUpdatePopupHandler { get => Here.PopupHandler; set => Here.PopupHandler = value; }

    /// <summary>From the start of the game until it is known.</summary>
    public static bool IsProgressing => Here.IsProgressing;

    /// <summary>The makers have withdrawn the version that is played: nobody goes on with it.</summary>
    public static bool MustUpdate => IsNeedUpdate() && Here.Suggestion is { UpdatePriority: UpdatePriority.MustImmediately };

    private static State Here => GameLoop.Current.The<State>();

    private static bool HasNews => Here is { Suggestion: not null, IsDisabled: false };

    /// <summary>What the last check has found.</summary>
    public static VersionSuggestion? GetVersionSuggestion() => Here.Suggestion;

    public static bool IsNeedUpdate() => !IsProgressing && HasNews;

    /// <summary>The same, but yes only once.</summary>
    public static bool IsNeedUpdateOnce()
    {
        var isNeeded = IsNeedUpdate();
        DisableStoreUpdate();
        return isNeeded;
    }

    /// <summary>Waits for the answer, but no longer than this.</summary>
    public static async Task<bool> IsNeedUpdateAsync(float timeOutSeconds)
    {
        var here = Here;
        await GameLoop.Current.Waits.Until(() => !here.IsProgressing, timeOutSeconds);
        return HasNews;
    }

    /// <summary>Nobody speaks of it any more until the game is started again.</summary>
    public static void DisableStoreUpdate() => Here.IsDisabled = true;

    /// <summary>Told once the check has ended, and at once if it has.</summary>
    public static void AddCallback(Action<VersionSuggestion?> onCheckCompleted)
    {
        if (IsProgressing) OnCheckCompleted += onCheckCompleted;
        else onCheckCompleted(Here.Suggestion);
    }

    public static bool IsAvailableSystemUpdatePopup() => SystemUpdatePopupHandler?.IsAvailable() == true;

    public static void ShowSystemUpdatePopup() => SystemUpdatePopupHandler?.Show().Forget();

    /// <param name="installed">The version that is played.</param>
    public static async Task InitializeAsync(VelVersion installed)
    {
        var here = Here;
        here.IsProgressing = true;
        VelVersion? offered = null;
        if (here is { StoreVersionGetter: { } store, SuggestionsGetter: { } suggestions })
            await Guarded.Call(
                nameof(StoreUpdateChecker), async _ => here.Suggestion = Choose(await suggestions(), installed, (offered = await store()).Value));
        here.IsProgressing = false;
        here.TellCompleted();
        if (offered is { } version) SendLog(installed, version);
    }

    /// <summary>The most urgent one that the player lacks and the store has.</summary>
    internal static VersionSuggestion? Choose(IEnumerable<VersionSuggestion> suggestions, VelVersion installed, VelVersion offered) =>
        suggestions
            .Where(suggestion => installed < suggestion.TargetVersion && (Profile.IsEnableCheat || suggestion.TargetVersion <= offered))
            .OrderByDescending(suggestion => suggestion.UpdatePriority).ThenByDescending(suggestion => suggestion.TargetVersion)
            .FirstOrDefault();

    /// <summary>Counts what players are advised, and whether those follow who have to.</summary>
    private static void SendLog(VelVersion localVersion, VelVersion storeVersion)
    {
        var suggestion = Here.Suggestion ?? new();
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
        if (suggestion.UpdatePriority == UpdatePriority.MustImmediately) Remember.Set(LastVersionKey, Platform.Version);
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

        public void TellCompleted() => OnCheckCompleted?.Invoke(Suggestion);
    }
}
