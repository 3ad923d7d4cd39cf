namespace Coppermere.OldToolkit;

/// <summary>Tells what is seen between two scenes: an advert if one may come, otherwise what was chosen by name.</summary>
internal sealed class TransitionChoice(Director director)
{
    private readonly InterstitialTransition _interstitial = new();
    private readonly Transition[] _named =
    [
        new FadeTransition(), new DelayTransition(), new SpotlightTransition(),
        new StarSpotlightTransition(), new HexagonSpotlightTransition(), new CustomTransition(),
    ];

    /// <summary>Without adverts.</summary>
    public Transition Usual { get; private set; } = new FadeTransition();

    public string Name
    {
        get => Usual.Name;
        set
        {
            if (value == Usual.Name) return;
            var transition = _named.Append(_interstitial).FirstOrDefault(transition => transition.Name == value);
            Debugger.Assert(transition is not null, "");
            if (transition is null) return;
            Usual = transition;
            Debugger.Verbose($"New transition name - {value}");
        }
    }

    /// <param name="current">The scene that is left, if there is one.</param>
    /// <param name="name">That of the other.</param>
    /// <param name="isEntering">Whether the other comes, or only this one goes.</param>
    public Transition Choose(Thing? current, string name, bool isEntering)
    {
        if (director.Adverts is not { IsPayer: false } adverts) return Usual;
        if (adverts.IsPossibleToShowInterstitial(name, true) && isEntering) _interstitial.SetCond(name, isEnter: true);
        else if (current is not null && adverts.IsPossibleToShowInterstitial(current.Name, false)) _interstitial.SetCond(current.Name, isEnter: false);
        else return Usual;
        return _interstitial;
    }
}
