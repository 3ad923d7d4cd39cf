using VovUzorudid.AnalyticsBase;

namespace VelModule.CommonLog;

/// <summary>Logs how players react to offers, such as more moves for coins: how long they look at them, what they choose, and whether they get it.</summary>
public sealed class ChanceInfoLogger
{
    private readonly List<Offer> _open = [];
    private readonly Dictionary<string, How> _announced = [];

    public static ChanceInfoLogger Current => GameLoop.Current.GetSingleton<ChanceInfoLogger>();

    // Seconds for measuring how long an offer is visible. This clock stops while the app is paused.
    private static double Now => GameLoop.Current.Clock.RealNow;

    /// <summary>Sets the reason that is logged for the next offer at this place, such as a lack of coins.</summary>
    public void Announce(string where, How how) => _announced[where] = how;

    /// <param name="where">Place in the game. Each place has one offer at a time.</param>
    /// <param name="how">Reason for the offer, unless <see cref="Announce"/> has set another.</param>
    public void Show(string where, string offerName, How how = How.ICON_TOUCH)
    {
        _open.RemoveAll(offer => offer.Where == where); // forgets an earlier offer whose screen closed without calling Leave
        _open.Add(new(where, offerName, Now) { How = _announced.Remove(where, out var announced) ? announced : how });
    }

    public void Leave(string where)
    {
        if (_open.FindLast(offer => offer.Where == where) is not { } offer) return;
        _open.Remove(offer);
        if (!offer.IsChosen) Log(offer, Classification.CHANCE, choice: "", new(false, ""), Now, seconds: 0);
    }

    /// <summary>Logs the player's choice. It belongs to the offer that was shown last, if there is one.</summary>
    /// <param name="classification">How the player wants to pay.</param>
    /// <param name="choice">The chosen item.</param>
    /// <param name="result">Whether the player gets the item, and if not, why.</param>
    public async Task<bool> Choose(Classification classification, string choice, Task<ErrorReason> result)
    {
        var offer = _open.LastOrDefault() ?? new("", "", Now);
        var start = Now;
        offer.IsChosen = true;
        var outcome = await result;
        Log(offer, classification, choice, outcome, start, Now - start);
        return outcome.IsOk;
    }

    private static void Log(Offer offer, Classification classification, string choice, ErrorReason outcome, double chosenAt, double seconds) =>
        AnalyticsHelper.LogEvent(Constants.ChanceInfoEventName, new EventParameters
        {
            { "where", offer.Where },
            { "offer", offer.Name },
            { "classification", $"{classification}".ToLowerInvariant() },
            { "choice", choice },
            { "success", outcome.IsOk },
            { "reason", outcome.IsOk ? "" : outcome.Reason },
            { "seconds_until_choice", Math.Round(chosenAt - offer.Since, 1) },
            { "seconds_after_choice", Math.Round(seconds, 1) },
            { "how", $"{offer.How}".ToLowerInvariant() },
            { "stage", TallymanStage.StageName },
        });

    private sealed record Offer(string Where, string Name, double Since)
    {
        public How How { get; init; }

        public bool IsChosen { get; set; }
    }
}
