using VovUzorudid.Diagnostics;

namespace VelModule.Utility;

/// <summary>Weighted random choice.</summary>
public static class ProbabilityCalculator
{
    public static IProbabilityItem? Calculate(IEnumerable<IProbabilityItem> candidates, Random? random = null) =>
        Calculate([.. candidates.Select(item => (item.Probability, item))], random);

    public static T? Calculate<T>(IReadOnlyList<(int Weight, T Item)> candidates, Random? random = null)
    {
        Debugger.Assert(candidates.Count > 0, "There are no items to choose from.");
        if (candidates.Count == 0) return default;

        var total = candidates.Sum(candidate => candidate.Weight);
        Debugger.Assert(total > 0, "The weights add up to nothing: the first item is chosen.");
        if (total <= 0) return candidates[0].Item;

        var left = (random ?? Random.Shared).Next(total);
        foreach (var (weight, item) in candidates)
        {
            left -= weight;
            if (left < 0) return item;
        }

        return default;
    }
}
