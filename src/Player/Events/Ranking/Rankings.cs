using Tarnwick;

namespace Coppermere.Player;

/// <summary>The competitions of the game.</summary>
public sealed class Rankings
{
    private readonly IReadOnlyList<RankingManager> _all = [.. RankingEvent.All.Select(ranking => new RankingManager(ranking))];
    private IRealtimeDatabase _database = new LocalDatabase();

    public static IReadOnlyList<RankingManager> All => Here._all;

    /// <summary>Where players meet. Without one each is alone.</summary>
    public static IRealtimeDatabase Database { get => Here._database; set => Here._database = value; }

    private static Rankings Here => GameLoop.Current.The<Rankings>();

    public static RankingManager Of(RankingEvent ranking) => All.First(one => one.Event == ranking);
}
