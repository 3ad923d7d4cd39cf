using VelModule.Utility;

namespace Dovudaz;

/// <summary>Takes one of the moves.</summary>
public interface IPickStrategy
{
    /// <param name="random">Of the game that is played, so that the same game can be played again.</param>
    /// <returns>Its touches.</returns>
    int[] Pick(IReadOnlyList<SolverChoice> choices, Random random);
}

public sealed class PickOnlyBestStrategy : IPickStrategy
{
    public int[] Pick(IReadOnlyList<SolverChoice> choices, Random random) => choices.MaxBy(choice => choice.Score)!.Inputs;
}

/// <summary>Takes any of the best moves, wherever it lies on the board.</summary>
public sealed class PickAnyBestStrategy : IPickStrategy
{
    public int[] Pick(IReadOnlyList<SolverChoice> choices, Random random) => choices.MaxBy(choice => (choice.Score, random.Next()))!.Inputs;
}

/// <summary>Takes a move from around a place in the ranking, as a player does who doesn't see everything.</summary>
/// <param name="mean">The place: 0 is the worst, 1 the best.</param>
/// <param name="stdDeviation">How far from it, in shares of the ranking.</param>
public sealed class PickStandardTableStrategy(float mean, float stdDeviation) : IPickStrategy
{
    public float Mean { get; } = Math.Clamp(mean, 0, 1);

    public float StdDeviation { get; } = Math.Clamp(stdDeviation, 0, 1);

    public int[] Pick(IReadOnlyList<SolverChoice> choices, Random random)
    {
        var ranking = choices.OrderBy(choice => choice.Score).ToList();
        var place = GaussianRandom.NextClamped(Mean * ranking.Count, 2 * StdDeviation * ranking.Count, 0, ranking.Count, random);
        return ranking[Math.Min((int)place, ranking.Count - 1)].Inputs;
    }
}
