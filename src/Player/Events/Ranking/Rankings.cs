using Tarnwick;

namespace Coppermere.Player;

/// <summary>The competitions of the game.</summary>
public sealed class Rankings
{
    private Dictionary<RankingEvent, RankingManager> _managers = Make(new LocalDatabase());

    /// <summary>Where players meet. Without one each is alone.</summary>
    public static IRealtimeDatabase Database
    {
        set => GameLoop.Current.The<Rankings>()._managers = Make(value);
    }

    public static RankingManager Of(RankingEvent ranking) => GameLoop.Current.The<Rankings>()._managers[ranking];

    /// <summary>One that fails holds up no other.</summary>
    public static void ForEach(Action<RankingManager> call)
    {
        foreach (var ranking in RankingEvent.All) Guarded.Call(Of(ranking), call);
    }

    private static Dictionary<RankingEvent, RankingManager> Make(IRealtimeDatabase database) => RankingEvent.All.ToDictionary(ranking => ranking, ranking => new RankingManager(ranking, database));
}
