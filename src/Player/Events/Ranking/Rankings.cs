using Tarnwick;

namespace Coppermere.Player;

public sealed class Rankings
{
    private readonly IReadOnlyList<RankingManager> _all = [.. RankingEvent.All.Select(ranking => new RankingManager(ranking))];
    private IRealtimeDatabase _database = new LocalDatabase();

    public static IReadOnlyList<RankingManager> All => Here._all;

    /// <summary>Database in which players meet. By default, the player is alone in it.</summary>
    public static IRealtimeDatabase Database { get => Here._database; set => Here._database = value; }

    private static Rankings Here => GameLoop.Current.GetSingleton<Rankings>();

    public static RankingManager Of(RankingEvent ranking) => All.First(manager => manager.Event == ranking);
}
