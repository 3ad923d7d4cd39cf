using Tarnwick;

namespace VelModule.TeamRef;

/// <summary>Gives access to the database with the teams. It is set by the code that starts the client.</summary>
public sealed class TeamDatabase
{
    private IRealtimeDatabase? _database;

    public static IRealtimeDatabase Instance
    {
        get => GameLoop.Current.GetSingleton<TeamDatabase>()._database ?? throw new InvalidOperationException("The team database hasn't been set.");
        set => GameLoop.Current.GetSingleton<TeamDatabase>()._database = value;
    }

    public static DatabaseReference Root => new(Instance, "");
}
