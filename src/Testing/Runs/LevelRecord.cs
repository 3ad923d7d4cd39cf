namespace VelModule.Probeboard;

/// <summary>Results of all games of one level.</summary>
public sealed record LevelRecord(int Level)
{
    private readonly List<CustomSolverResult> _unwritten = [];
    private int _movesLeft;
    private int _stars;

    public int Games { get; private set; }

    public int Won { get; private set; }

    /// <summary>Number of games aborted by an error.</summary>
    public int Failed { get; private set; }

    /// <summary>All games of this level have been played.</summary>
    public bool IsComplete { get; internal set; }

    /// <summary>Average number of remaining moves in won games.</summary>
    public float MovesLeft => _movesLeft / (float)Math.Max(1, Won);

    /// <summary>Average number of stars in won games.</summary>
    public float Stars => _stars / (float)Math.Max(1, Won);

    internal void Add(CustomSolverResult game)
    {
        _unwritten.Add(game);
        Games++;
        if (game.CustomEndResult is null) Failed++;
        if (!game.IsWin) return;
        Won++;
        _movesLeft += game.InitialMoveCount - game.UsedMoveCount;
        _stars += game.Stars;
    }

    internal CustomSolverResult[] TakeUnwritten()
    {
        CustomSolverResult[] rows = [.. _unwritten.OrderBy(game => game.TryNumber)];
        _unwritten.Clear();
        return rows;
    }
}
