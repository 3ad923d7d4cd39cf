namespace VelModule.Probeboard;

/// <summary>All games of a level in a series.</summary>
/// <param name="Level">Its number.</param>
public sealed record LevelRecord(int Level)
{
    private readonly List<CustomSolverResult> _unwritten = [];
    private int _movesLeft;
    private int _stars;

    public int Games { get; private set; }

    public int Won { get; private set; }

    /// <summary>Broken off by a fault.</summary>
    public int Failed { get; private set; }

    /// <summary>No game of it will follow.</summary>
    public bool IsComplete { get; internal set; }

    /// <summary>How many moves games that were won had left.</summary>
    public float MovesLeft => _movesLeft / (float)Math.Max(1, Won);

    /// <inheritdoc cref="MovesLeft"/>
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
