using Tarnwick;

namespace VelModule.TeamRef;

/// <summary>Access to the database with the teams. The code that starts the client sets the database.</summary>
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
