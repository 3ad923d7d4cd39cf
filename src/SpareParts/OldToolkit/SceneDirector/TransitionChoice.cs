namespace Coppermere.OldToolkit;

/// <summary>Chooses what to show between two scenes: an ad if one is due, otherwise the selected transition.</summary>
internal sealed class TransitionChoice(Director director)
{
    private readonly InterstitialTransition _interstitial = new();
    private readonly Transition[] _named =
    [
        new FadeTransition(), new DelayTransition(), new SpotlightTransition(),
        new StarSpotlightTransition(), new HexagonSpotlightTransition(), new CustomTransition(),
    ];

    /// <summary>Transition to show when no ad is shown.</summary>
    public Transition Selected { get; private set; } = new FadeTransition();

    public string Name
    {
        get => Selected.Name;
        set
        {
            if (value == Selected.Name) return;
            var transition = _named.Append(_interstitial).FirstOrDefault(transition => transition.Name == value);
            Debugger.Assert(transition is not null, "");
            if (transition is null) return;
            Selected = transition;
            Debugger.Verbose($"New transition name - {value}");
        }
    }

    /// <param name="current">The scene that closes, if any.</param>
    /// <param name="name">Name of the next scene.</param>
    /// <param name="isEntering">The next scene opens now. False if the current one only closes.</param>
    public Transition Choose(Thing? current, string name, bool isEntering)
    {
        if (director.Ads is not { IsPayer: false } ads) return Selected;
        if (ads.IsPossibleToShowInterstitial(name, true) && isEntering) _interstitial.SetCond(name, isEnter: true);
        else if (current is not null && ads.IsPossibleToShowInterstitial(current.Name, false)) _interstitial.SetCond(current.Name, isEnter: false);
        else return Selected;
        return _interstitial;
    }
}
