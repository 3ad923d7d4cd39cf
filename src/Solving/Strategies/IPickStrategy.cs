using VelModule.Utility;

namespace Dovudaz;

public interface IPickStrategy
{
    /// <param name="random">Depends on the level's seed when a solver plays a whole level, so that the game can be repeated.</param>
    /// <returns>Indexes of the tiles to touch.</returns>
    int[] Pick(IReadOnlyList<SolverChoice> choices, Random random);
}

public sealed class PickOnlyBestStrategy : IPickStrategy
{
    public int[] Pick(IReadOnlyList<SolverChoice> choices, Random random) => choices.MaxBy(choice => choice.Score)!.Inputs;
}

/// <summary>Picks one of the best moves at random.</summary>
public sealed class PickAnyBestStrategy : IPickStrategy
{
    public int[] Pick(IReadOnlyList<SolverChoice> choices, Random random) => choices.MaxBy(choice => (choice.Score, random.Next()))!.Inputs;
}

/// <summary>Picks a move near a certain rank, like a player who overlooks some moves.</summary>
/// <param name="mean">The rank: 0 is the worst move, 1 the best.</param>
/// <param name="stdDeviation">Spread around this rank, as a share of all moves. The standard deviation is twice this value.</param>
public sealed class PickStandardTableStrategy(float mean, float stdDeviation) : IPickStrategy
{
    public float Mean { get; } = Math.Clamp(mean, 0, 1);

    public float StdDeviation { get; } = Math.Clamp(stdDeviation, 0, 1);

    public int[] Pick(IReadOnlyList<SolverChoice> choices, Random random)
    {
        var ranking = choices.OrderBy(choice => choice.Score).ToList();
        var rank = GaussianRandom.NextClamped(Mean * ranking.Count, 2 * StdDeviation * ranking.Count, 0, ranking.Count, random);
        return ranking[Math.Min((int)rank, ranking.Count - 1)].Inputs;
    }
}
