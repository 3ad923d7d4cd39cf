using VovUzorudid.AnalyticsBase;

namespace VelModule.CommonLog;

/// <summary>Follows what players are offered: how long they look at it, what they choose, and what comes of it.</summary>
public sealed class ChanceInfoLogger
{
    private readonly List<Offer> _open = [];
    private readonly Dictionary<string, How> _announced = [];

    public static ChanceInfoLogger Current => GameLoop.Current.The<ChanceInfoLogger>();

    // It rests while the player has put the game aside.
    private static double Now => GameLoop.Current.Clock.RealNow;

    /// <summary>The next offer of a place comes by something else than usual.</summary>
    public void Announce(string where, How how) => _announced[where] = how;

    /// <param name="where">In the game. One place has one offer at a time.</param>
    /// <param name="what">What is offered.</param>
    /// <param name="how">It comes as a rule.</param>
    public void Show(string where, string what, How how = How.ICON_TOUCH)
    {
        _open.RemoveAll(offer => offer.Where == where); // its screen has gone without a word
        _open.Add(new(where, what, Now) { How = _announced.Remove(where, out var announced) ? announced : how });
    }

    public void Leave(string where)
    {
        if (_open.FindLast(offer => offer.Where == where) is not { } offer) return;
        _open.Remove(offer);
        if (!offer.IsChosen) Log(offer, Classification.CHANCE, choice: "", new(false, ""), Now, seconds: 0);
    }

    /// <summary>The player chooses something; if he has been offered it, it is what he saw last.</summary>
    /// <param name="classification">How he wants to get it.</param>
    /// <param name="choice">What he wants.</param>
    /// <param name="result">Whether he gets it, and why not.</param>
    public async Task<bool> Choose(Classification classification, string choice, Task<ErrorReason> result)
    {
        var (offer, start) = (_open.LastOrDefault() ?? new("", "", Now), Now);
        offer.IsChosen = true;
        var outcome = await result;
        Log(offer, classification, choice, outcome, start, Now - start);
        return outcome.IsOk;
    }

    private static void Log(Offer offer, Classification classification, string choice, ErrorReason outcome, double chosenAt, double seconds) =>
        AnalyticsHelper.LogEvent(Constants.ChanceInfoEventName, new EventParameters
        {
            { "where", offer.Where },
            { "offer", offer.What },
            { "classification", $"{classification}".ToLowerInvariant() },
            { "choice", choice },
            { "success", outcome.IsOk },
            { "reason", outcome.IsOk ? "" : outcome.Reason },
            { "seconds_until_choice", Math.Round(chosenAt - offer.Since, 1) },
            { "seconds_after_choice", Math.Round(seconds, 1) },
            { "how", $"{offer.How}".ToLowerInvariant() },
            { "stage", TallymanStage.StageName },
        });

    private sealed record Offer(string Where, string What, double Since)
    {
        public How How { get; init; }

        public bool IsChosen { get; set; }
    }
}
