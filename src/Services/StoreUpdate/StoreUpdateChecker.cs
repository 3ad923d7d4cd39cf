using Tarnwick;
using VelModule.Utility;

namespace VelModule.StoreUpdateBase;

/// <summary>Tells whether the player should get a newer version. A store or a server that fails advises nothing.</summary>
public static class StoreUpdateChecker
{
    /// <summary>Asks for the version that the store offers.</summary>
    public static Func<Task<VelVersion>>? StoreVersionGetter { get => Here.StoreVersionGetter; set => Here.StoreVersionGetter = value; }

    /// <summary>Asks for what the maker advises.</summary>
    public static Func<Task<IReadOnlyList<VersionSuggestion>>>? VersionSuggestionsGetter { get => Here.SuggestionsGetter; set => Here.SuggestionsGetter = value; }

    private static State Here => GameLoop.Current.The<State>();

    /// <summary>Of the last check.</summary>
    public static VersionSuggestion? GetVersionSuggestion() => Here.Suggestion;

    public static bool IsNeedUpdate() => Here is { IsChecked: true, Suggestion: not null };

    /// <param name="installed">The version that is played.</param>
    public static async Task InitializeAsync(VelVersion installed)
    {
        var here = Here;
        if (here is { StoreVersionGetter: { } store, SuggestionsGetter: { } suggestions })
            await Guarded.Call(nameof(StoreUpdateChecker), async _ => here.Suggestion = Choose(await suggestions(), installed, await store()));
        here.IsChecked = true;
    }

    /// <summary>The most urgent one that the player lacks and the store has.</summary>
    internal static VersionSuggestion? Choose(IEnumerable<VersionSuggestion> suggestions, VelVersion installed, VelVersion offered) =>
        suggestions
            .Where(suggestion => installed < suggestion.TargetVersion && (Profile.IsEnableCheat || suggestion.TargetVersion <= offered))
            .OrderByDescending(suggestion => suggestion.UpdatePriority).ThenByDescending(suggestion => suggestion.TargetVersion)
            .FirstOrDefault();

    private sealed class State
    {
        public Func<Task<VelVersion>>? StoreVersionGetter { get; set; }
        public Func<Task<IReadOnlyList<VersionSuggestion>>>? SuggestionsGetter { get; set; }
        public VersionSuggestion? Suggestion { get; set; }
        public bool IsChecked { get; set; }
    }
}
