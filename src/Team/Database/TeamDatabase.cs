using Tarnwick;

namespace VelModule.TeamRef;

/// <summary>Knows the database in which the teams are. Who starts the client says which one it is.</summary>
public sealed class TeamDatabase
{
    private IRealtimeDatabase? _database;

    public static IRealtimeDatabase Instance
    {
        get => GameLoop.Current.The<TeamDatabase>()._database ?? throw new InvalidOperationException("Nobody has said where the teams are.");
        set => GameLoop.Current.The<TeamDatabase>()._database = value;
    }

    public static DatabaseReference Root => new(Instance, "");
}
