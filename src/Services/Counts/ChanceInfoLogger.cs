using VovUzorudid.AnalyticsBase;

namespace VelModule.CommonLog;

/// <summary>Follows what players are offered: how long they look at it, what they choose, and what comes of it.</summary>
public sealed class ChanceInfoLogger
{
    private readonly List<Offer> _open = [];
    private readonly Dictionary<string, How> _announced = [];

    public static ChanceInfoLogger Current => GameLoop.Current.The<ChanceInfoLogger>();

    private static double Now => GameLoop.Current.Clock.RealNow;

    /// <summary>The next offer of a place comes by something else than a click on it.</summary>
    public void Announce(string where, How how) => _announced[where] = how;

    /// <param name="where">In the game. One place has one offer at a time.</param>
    /// <param name="what">Is offered.</param>
    public void Show(string where, string what)
    {
        _open.RemoveAll(offer => offer.Where == where); // its screen has gone without a word
        _open.Add(new(where, what, Now) { How = _announced.Remove(where, out var how) ? how : How.ICON_TOUCH });
    }

    public void Leave(string where)
    {
        if (_open.FindLast(offer => offer.Where == where) is not { } offer) return;
        _open.Remove(offer);
        if (!offer.IsChosen) Log(offer, choice: "", isSuccess: false, Now, seconds: 0);
    }

    /// <summary>The player chooses something; if he has been offered it, it is what he saw last.</summary>
    /// <param name="choice">To pay, or to watch something.</param>
    /// <param name="result">Whether he gets what he wants.</param>
    public async Task<bool> Choose(string choice, Task<bool> result)
    {
        var (offer, start) = (_open.LastOrDefault() ?? new("", "", Now), Now);
        offer.IsChosen = true;
        var isSuccess = await result;
        Log(offer, choice, isSuccess, start, Now - start);
        return isSuccess;
    }

    private static void Log(Offer offer, string choice, bool isSuccess, double chosenAt, double seconds) => AnalyticsHelper.LogEvent("Chanceinfo", new EventParameters
    {
        { "where", offer.Where },
        { "offer", offer.What },
        { "choice", choice },
        { "success", isSuccess },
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
