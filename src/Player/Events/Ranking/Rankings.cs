using Tarnwick;

namespace Coppermere.Player;

public sealed class Rankings
{
    private readonly IReadOnlyList<RankingManager> _all = [.. RankingEvent.All.Select(ranking => new RankingManager(ranking))];
    private IRealtimeDatabase _database = new LocalDatabase();

    public static IReadOnlyList<RankingManager> All => Current._all;

    /// <summary>Database that the members of a group share. The default database contains only this player.</summary>
    public static IRealtimeDatabase Database { get => Current._database; set => Current._database = value; }

    private static Rankings Current => GameLoop.Current.GetSingleton<Rankings>();

    public static RankingManager Of(RankingEvent ranking) => All.First(manager => manager.Event == ranking);
}
