using Tarnwick;
using Tarnwick.MultiPlayer;

namespace Coppermere.SpareParts.Tests;

/// <summary>Player in search of a match, with a separate game. All games of a test run on its thread, one after another.</summary>
internal sealed class Rival : IDisposable
{
    private readonly GameLoop _loop = new();
    private readonly LocalDatabase _database;

    public Rival(DataTree tree)
    {
        _database = new(tree);
        Match = new(new DatabaseRoom(_database));
        Match.OnRecv += message => Log += $"{message} ";
        Match.OnFin += packet => Log += $"{packet}! ";
        Match.OnClose += byOpponent => Log += byOpponent ? "left" : "closed";
    }

    public Match Match { get; }

    public string Log { get; private set; } = "";

    public T Do<T>(Func<Match, T> work)
    {
        _loop.Enter();
        return work(Match);
    }

    public void Leave() => Do<object?>(match =>
    {
        match.Close();
        return null;
    });

    public void LoseConnection() => Do(_ => _database.Disconnect());

    public void Step(float seconds)
    {
        _loop.Enter();
        _loop.Step(seconds);
    }

    public void Dispose()
    {
        _loop.Enter();
        _loop.Dispose();
    }
}
